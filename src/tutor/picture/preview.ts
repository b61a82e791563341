/** Shows above the question field which picture waits there. */
import { modelConfig } from '../../kit/ai-choice';
import { element } from '../../kit/element';
import type { Picture } from './shrink';

interface Preview {
  bar: HTMLElement;
  /** while the picture is being made smaller */
  announce(): void;
  show(picture: Picture): void;
  hide(): void;
}

export function createPreview(remove: () => void): Preview {
  const bar = element('div', 'xw-imgbar', '', 'xwImgBar');
  const thumb = element('img', 'xw-imgthumb', '', 'xwImgThumb');
  const info = element('span', 'xw-imginfo', '', 'xwImgInfo');
  const button = element('button', '', '✕', 'xwImgDel');
  thumb.alt = '附图预览';
  button.type = 'button';
  button.title = '移除图片';
  button.ariaLabel = button.title;
  button.addEventListener('click', remove);
  bar.append(thumb, info, button);
  bar.hidden = true;

  return {
    bar,
    announce() {
      bar.hidden = false;
      info.textContent = '正在处理图片…';
    },
    show({ dataUrl, width, height }) {
      thumb.src = dataUrl;
      const kilobytes = Math.round((dataUrl.length * 0.75) / 1024); // four characters hold three bytes
      info.textContent = `图片 ${width}×${height} · 约 ${kilobytes} KB · 将用 ${modelConfig('').model}`;
    },
    hide() {
      bar.hidden = true;
      thumb.removeAttribute('src');
      info.textContent = '';
    },
  };
}
