/** Says which value the hand asks for; the student sets it with the slider. */
export const offerOf = (quantity: string, value: string): string =>
  `拖动提示：继续按住可把「${quantity}」调到 ${value}（请在右栏滑块上确认该值）`;
