/** One picture may wait to go with the next question. */
import type { Bubbles } from '../bubbles';
import type { PanelElements } from '../elements';
import { createPreview } from './preview';
import { type Picture, shrink } from './shrink';
import { pictureButton, takePastedAndDropped } from './sources';

const LARGEST_FILE = 32 * 1048576;
const ACCEPTED = /^data:image\/(png|jpeg|jpg|gif|webp);base64,/i;

export interface Pictures {
  waiting(): Picture | undefined;
  clear(): void;
  /** false when this isn't a picture that the AI takes */
  take(dataUrl: string): boolean;
}

export function createPictures({ root, askField }: PanelElements, bubbles: Bubbles): Pictures {
  const preview = createPreview(clear);
  const refuse = (reason: string) => bubbles.add('err', reason);
  let waiting: Picture | undefined;
  /** counts the pictures, since one that is still being made smaller may have been replaced */
  let latest = 0;

  function clear(): void {
    latest++;
    waiting = undefined;
    preview.hide();
  }

  function take(dataUrl: string): boolean {
    if (!ACCEPTED.test(dataUrl)) {
      refuse('图片格式不支持(官方只接受 JPEG / PNG / GIF / WebP),请换一张。');
      return false;
    }
    void prepare(dataUrl);
    return true;
  }

  async function prepare(dataUrl: string): Promise<void> {
    const turn = ++latest;
    preview.announce();
    const picture = await shrink(dataUrl).catch(() => undefined);
    if (turn !== latest) return;
    if (picture) {
      waiting = picture;
      preview.show(picture);
    } else {
      clear();
      refuse('图片处理失败:无法解码。');
    }
  }

  function read(file: File): void {
    if (!file.type.startsWith('image/')) {
      refuse('只支持图片文件(JPEG / PNG / GIF / WebP)。');
      return;
    }
    if (file.size > LARGEST_FILE) {
      refuse(`图片过大(${Math.round(file.size / 1048576)} MB),请压缩到 32 MB 以内。`);
      return;
    }
    const reader = new FileReader();
    reader.onload = () => take(String(reader.result));
    reader.onerror = () => refuse('读取图片失败。');
    reader.readAsDataURL(file);
  }

  const row = askField.closest('.xw-inputrow')!;
  row.before(preview.bar);
  row.prepend(...pictureButton(read));
  takePastedAndDropped(root, read);
  return { waiting: () => waiting, clear, take };
}
