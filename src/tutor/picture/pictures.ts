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
  /** the waiting picture has gone with its question; the next one may be on its way already */
  sent(): void;
  /** false when this isn't a picture that the AI takes */
  take(dataUrl: string): boolean;
}

export function createPictures({ root, askField }: PanelElements, bubbles: Bubbles): Pictures {
  const preview = createPreview(clear);
  const refuse = (reason: string) => bubbles.add('err', reason);
  let waiting: Picture | undefined;
  /** data URL of the picture that is being made smaller */
  let awaited: string | undefined;

  function clear(): void {
    awaited = undefined;
    sent();
  }

  function sent(): void {
    waiting = undefined;
    if (!awaited) preview.hide();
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
    awaited = dataUrl;
    preview.announce();
    const picture = await shrink(dataUrl).catch(() => undefined);
    if (awaited !== dataUrl) return; // another has taken its place, or the user wants none
    awaited = undefined;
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
    try {
      reader.readAsDataURL(file);
    } catch (fault) {
      refuse(`读取图片失败:${(fault as Error).message}`);
    }
  }

  const row = askField.closest('.xw-inputrow')!;
  row.before(preview.bar);
  row.prepend(...pictureButton(read));
  takePastedAndDropped(root, read);
  return { waiting: () => waiting, clear, sent, take };
}
