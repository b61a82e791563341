/** ms after the last key */
const TYPING_PAUSE = 250;

/** Text that is typed into a box, read at every pause. Half-typed pinyin isn't text yet. */
interface Typing {
  /** the text has been read already, or is no longer wanted */
  cancel(): void;
}

export function watchTyping(box: HTMLInputElement, read: () => void): Typing {
  let pause: ReturnType<typeof setTimeout> | undefined;
  let composing = false;
  const cancel = () => clearTimeout(pause);
  const wait = () => {
    cancel();
    pause = setTimeout(read, TYPING_PAUSE);
  };
  box.addEventListener('input', event => {
    if (!composing && !(event as InputEvent).isComposing) wait();
  });
  box.addEventListener('compositionstart', () => {
    composing = true;
    cancel();
  });
  box.addEventListener('compositionend', () => {
    composing = false;
    wait();
  });
  return { cancel };
}
