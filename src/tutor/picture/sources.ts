/** Where a picture comes from: the 📷 button, the clipboard, or a file dropped on the panel. */
import { element } from '../../kit/element';

type Take = (file: File) => void;

/** The button, and the browser's file dialogue behind it. */
export function pictureButton(take: Take): HTMLElement[] {
  const dialogue = element('input', '', '', 'xwImgFile');
  dialogue.type = 'file';
  dialogue.accept = 'image/png,image/jpeg,image/gif,image/webp';
  dialogue.hidden = true;
  dialogue.addEventListener('change', () => {
    const file = dialogue.files?.[0];
    if (file) take(file);
    dialogue.value = ''; // or the same file couldn't be chosen again
  });
  const button = element('button', 'xw-imgbtn', '📷', 'xwImgBtn');
  button.type = 'button';
  button.title = '附图:选图 / 直接粘贴(Ctrl+V) / 把图片拖进来';
  button.ariaLabel = button.title;
  button.addEventListener('click', () => dialogue.click());
  return [dialogue, button];
}

/** Text is pasted and dropped as everywhere. */
export function takePastedAndDropped(panel: HTMLElement, take: Take): void {
  function takeFrom(event: Event, data: DataTransfer | null): void {
    const picture = [...(data?.files ?? [])].find(file => file.type.startsWith('image/'));
    if (!picture) return;
    event.preventDefault();
    take(picture);
  }
  panel.addEventListener('paste', event => takeFrom(event, event.clipboardData));
  panel.addEventListener('drop', event => takeFrom(event, event.dataTransfer));
  panel.addEventListener('dragover', event => {
    if (event.dataTransfer?.types.includes('Files')) event.preventDefault(); // else nothing can be dropped
  });
}
