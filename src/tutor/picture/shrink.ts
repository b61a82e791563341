/** Brings a picture to the size that the AI works with. */

/** px; a larger picture would only cost time */
const LONGEST_EDGE = 1300;
/** characters of a data URL; a longer one is encoded again */
const SOFT_LENGTH = 2.2 * 1048576;

export interface PendingImage {
  dataUrl: string;
  w: number;
  h: number;
  /** characters of the data URL */
  bytes: number;
  name: string;
}

const load = (dataUrl: string): Promise<HTMLImageElement> =>
  new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('the picture cannot be decoded'));
    image.src = dataUrl;
  });

/** Fails when the picture can't be decoded. */
export async function shrink(dataUrl: string, name: string): Promise<PendingImage> {
  const image = await load(dataUrl);
  const { naturalWidth: width, naturalHeight: height } = image;
  if (!width || !height) throw new Error('the picture has no size');
  const record = (url: string, w: number, h: number) => ({ dataUrl: url, w, h, bytes: url.length, name });
  const scale = Math.min(1, LONGEST_EDGE / Math.max(width, height));
  if (scale === 1 && dataUrl.length <= SOFT_LENGTH) return record(dataUrl, width, height);

  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width * scale));
  canvas.height = Math.max(1, Math.round(height * scale));
  const c = canvas.getContext('2d');
  if (!c) return record(dataUrl, width, height);
  c.fillStyle = '#fff'; // transparent parts would turn black
  c.fillRect(0, 0, canvas.width, canvas.height);
  c.drawImage(image, 0, 0, canvas.width, canvas.height);
  const isPng = /^data:image\/png/i.test(dataUrl);
  const encoded = isPng ? canvas.toDataURL('image/png') : canvas.toDataURL('image/jpeg', 0.92);
  const small = encoded.length > SOFT_LENGTH ? canvas.toDataURL('image/jpeg', 0.85) : encoded;
  return record(small, canvas.width, canvas.height);
}
