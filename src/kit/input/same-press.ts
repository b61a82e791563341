/** Many students press everything twice: the second press belongs to the first when it follows within so many ms. */
export const SAME_PRESS = 350;

/** The browser counts the clicks of a hand that is quick: a program clicks quickly, and each time once. */
const isFromProgram = ({ isTrusted, detail, pointerType }: UIEvent & { pointerType?: string }): boolean =>
  !isTrusted || (detail === 1 && pointerType === 'mouse');

/**
 * Whether this press only repeats the one at `first`, ms. It finds a field that the first has emptied or brought, and
 * handing that in was never meant.
 */
export const isSecondPress = (event: UIEvent, first: number): boolean =>
  !isFromProgram(event) && event.timeStamp - first < SAME_PRESS;
