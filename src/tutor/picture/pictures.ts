/** One picture may go with the next question: chosen, pasted or dropped. */
import { modelConfig } from '../../kit/ai-choice';
import { element } from '../../kit/element';
import type { Bubbles } from '../chat/bubbles';
import type { PanelElements } from '../elements';
import { type PendingImage, shrink } from './shrink';

const LARGEST_FILE = 32 * 1048576;
const ACCEPTED = /^data:image\/(png|jpeg|jpg|gif|webp);base64,/i;

export interface Pictures {
  pending(): PendingImage | null;
  clear(): void;
  /** false when this isn't a picture that the AI takes */
  take(dataUrl: string, name: string): boolean;
}

export function createPictures({ panel, ask }: PanelElements, bubbles: Bubbles): Pictures {
  const bar = element('div', 'xw-imgbar', '', 'xwImgBar');
  const thumb = element('img', 'xw-imgthumb', '', 'xwImgThumb');
  const info = element('span', 'xw-imginfo', '', 'xwImgInfo');
  const remove = element('button', '', '✕', 'xwImgDel');
  const chooser = element('input', '', '', 'xwImgFile');
  const open = element('button', 'xw-imgbtn', '📷', 'xwImgBtn');
  let current: PendingImage | null = null;
  let latest = 0;

  function clear(): void {
    latest++; // a picture still being processed comes too late
    current = null;
    bar.hidden = true;
    thumb.removeAttribute('src');
    info.textContent = '';
  }

  function take(dataUrl: string, name: string): boolean {
    if (!ACCEPTED.test(dataUrl)) {
      bubbles.add('err', '图片格式不支持(官方只接受 JPEG / PNG / GIF / WebP),请换一张。');
      return false;
    }
    const turn = ++latest;
    bar.hidden = false;
    info.textContent = '正在处理图片…';
    shrink(dataUrl, name).then(
      image => {
        if (turn !== latest) return;
        current = image;
        thumb.src = image.dataUrl;
        const kilobytes = Math.round((image.bytes * 0.75) / 1024);
        info.textContent = `图片 ${image.w}×${image.h} · 约 ${kilobytes} KB · 将用 ${modelConfig('').model}`;
      },
      () => {
        if (turn !== latest) return;
        clear();
        bubbles.add('err', '图片处理失败:无法解码。');
      },
    );
    return true;
  }

  function read(file: File | null | undefined): void {
    if (!file) return;
    if (!file.type.startsWith('image/')) {
      bubbles.add('err', '只支持图片文件(JPEG / PNG / GIF / WebP)。');
      return;
    }
    if (file.size > LARGEST_FILE) {
      const megabytes = Math.round(file.size / 1048576);
      bubbles.add('err', `图片过大(${megabytes} MB),请压缩到 32 MB 以内。`);
      return;
    }
    const reader = new FileReader();
    reader.onload = () => take(String(reader.result), file.name);
    reader.onerror = () => bubbles.add('err', '读取图片失败。');
    reader.readAsDataURL(file);
  }

  function build(): void {
    bar.hidden = true;
    thumb.alt = '附图预览';
    remove.type = 'button';
    remove.title = '移除图片';
    remove.ariaLabel = remove.title;
    remove.addEventListener('click', clear);
    chooser.type = 'file';
    chooser.accept = 'image/png,image/jpeg,image/gif,image/webp';
    chooser.hidden = true;
    chooser.addEventListener('change', () => {
      read(chooser.files?.[0]);
      chooser.value = ''; // or the same file couldn't be chosen again
    });
    open.type = 'button';
    open.title = '附图:选图 / 直接粘贴(Ctrl+V) / 把图片拖进来';
    open.ariaLabel = open.title;
    open.addEventListener('click', () => chooser.click());
    bar.append(thumb, info, remove);
    const row = ask.closest('.xw-inputrow')!;
    row.before(bar);
    row.prepend(chooser, open);
  }

  panel.addEventListener('paste', event => {
    const items = [...(event.clipboardData?.items ?? [])];
    const image = items.find(item => item.type.startsWith('image/'))?.getAsFile();
    if (!image) return;
    event.preventDefault();
    read(image);
  });
  panel.addEventListener('dragover', event => {
    if (event.dataTransfer?.types.includes('Files')) event.preventDefault(); // text goes into its field
  });
  panel.addEventListener('drop', event => {
    const image = [...(event.dataTransfer?.files ?? [])].find(file => file.type.startsWith('image/'));
    if (!image) return;
    event.preventDefault();
    read(image);
  });
  build();
  return { pending: () => current, clear, take };
}
