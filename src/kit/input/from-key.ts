/** A click made with a key, and neither by a pointer nor by a script. */
export const isFromKey = (click: MouseEvent): boolean => click.isTrusted && click.detail === 0;
