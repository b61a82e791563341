import { afterPause } from '../../kit/after-pause';

/** ms after the last key */
const TYPING_PAUSE = 250;

/** Text that is typed into a box, read at every pause. Half-typed pinyin isn't text yet. */
interface Typing {
  /** the text has been read already, or is no longer wanted */
  cancel(): void;
}

export function watchTyping(box: HTMLInputElement, read: () => void): Typing {
  const reading = afterPause(TYPING_PAUSE, read);
  let composing = false;
  box.addEventListener('input', event => {
    if (!composing && !(event as InputEvent).isComposing) reading.soon();
  });
  box.addEventListener('compositionstart', () => {
    composing = true;
    reading.cancel();
  });
  box.addEventListener('compositionend', () => {
    composing = false;
    reading.soon();
  });
  return reading;
}
