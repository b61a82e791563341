/** Keys that end or leave half-typed pinyin do nothing else. Safari reports them when the composition has ended already. */
export const isForInputMethod = ({ isComposing, keyCode }: KeyboardEvent): boolean =>
  isComposing || keyCode === 229;
