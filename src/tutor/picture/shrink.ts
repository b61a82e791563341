/** Brings a picture to the size that the AI works with. */

/** px; a larger picture would only cost time */
const LONGEST_EDGE = 1300;
/** characters of a data URL; a longer one is encoded again */
const SOFT_LENGTH = 2.2 * 1048576;

export interface Picture {
  dataUrl: string;
  /** px */
  width: number;
  height: number;
}

const load = (dataUrl: string): Promise<HTMLImageElement> =>
  new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('the picture cannot be decoded'));
    image.src = dataUrl;
  });

/** As PNG where the original is one, unless that is too long; photos as JPEG. */
function encoded(canvas: HTMLCanvasElement, original: string): string {
  const isPng = /^data:image\/png/i.test(original);
  const dataUrl = isPng ? canvas.toDataURL('image/png') : canvas.toDataURL('image/jpeg', 0.92);
  return dataUrl.length > SOFT_LENGTH ? canvas.toDataURL('image/jpeg', 0.85) : dataUrl;
}

/** Fails when the picture can't be decoded. */
export async function shrink(dataUrl: string): Promise<Picture> {
  const image = await load(dataUrl);
  const { naturalWidth, naturalHeight } = image;
  if (!naturalWidth || !naturalHeight) throw new Error('the picture has no size');
  const original = { dataUrl, width: naturalWidth, height: naturalHeight };
  const scale = Math.min(1, LONGEST_EDGE / Math.max(naturalWidth, naturalHeight));
  if (scale === 1 && dataUrl.length <= SOFT_LENGTH) return original;

  const width = Math.max(1, Math.round(naturalWidth * scale));
  const height = Math.max(1, Math.round(naturalHeight * scale));
  try {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    const pen = canvas.getContext('2d')!;
    pen.fillStyle = '#fff'; // transparent parts would turn black
    pen.fillRect(0, 0, width, height);
    pen.drawImage(image, 0, 0, width, height);
    return { dataUrl: encoded(canvas, dataUrl), width, height };
  } catch {
    return original; // a browser that can't draw it sends it as it is
  }
}
