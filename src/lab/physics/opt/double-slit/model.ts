/**
 * Two narrow slits and a screen: bright fringes stand Δy = Lλ/d apart
 * L  from the double slit to the screen, m (0.30 to 1.20)
 * d  between the slits, mm (0.10 to 0.50)
 * λ  wavelength, nm (400 to 750)
 * n  bright fringes that are counted, the first included (3 to 11): their total spacing is a = (n − 1)Δy
 * The measuring head is set on the middle of a fringe with an error that grows as the fringes blur.
 */
import { rounded } from '../../../numbers';
import type { Noise, Settings } from '../../lesson';

export const PARAMS = {
  L: { label: '双缝到屏的距离 L', unit: 'm', min: 0.3, max: 1.2, step: 0.02, value: 0.8 },
  d: { label: '双缝间距 d', unit: 'mm', min: 0.1, max: 0.5, step: 0.01, value: 0.2 },
  lambda: { label: '光的波长 λ', unit: 'nm', min: 400, max: 750, step: 5, value: 650 },
  nFringe: { label: '测量的亮纹条数 n', unit: '条', min: 3, max: 11, step: 1, value: 6 },
  blur: { label: '条纹模糊程度', unit: '', min: 0, max: 1, step: 0.05, value: 0.15 },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  n: number;
  x1: number | null;
  x2: number | null;
  a: number | null;
  dy: number | null;
  L: number;
  d: number;
  lamM: number | null;
  /** why there are no readings */
  fault: string | null;
};

/** reading on the first fringe, mm */
const FIRST_READING = 8;
/** decimals that the measuring head gives, in mm */
const MEASURING_HEAD = 3;
/** what the screen shows, mm */
const SCREEN = 30;
/** of a setting, as a share of the fringe spacing: beyond it neighbouring fringes can't be told apart */
const LARGEST_ERROR = 1 / 3;
/** how far from the central fringe the light fades to 1/e, mm */
const FADING = 12.6;

/** Δy, mm */
export const fringeSpacing = ({ L, d, lambda }: Setup): number => (L * lambda) / (1000 * d);

/** of one setting on a fringe, mm */
const settingError = (blur: number): number => 0.04 + 0.3 * blur;

/** What keeps the student from counting the fringes, and what to change; nothing when they can be measured. */
function faultOf(p: Setup): string | null {
  const spacing = fringeSpacing(p);
  if (settingError(p.blur) > LARGEST_ERROR * spacing)
    return '条纹太密或太模糊，分不清相邻的亮条纹，没有测出波长：增大 L、减小 d 或使条纹清晰。';
  if ((p.nFringe - 1) * spacing > SCREEN)
    return `屏上只有 ${SCREEN} mm 宽，看不到 ${p.nFringe} 条亮条纹，没有测出波长：减少条数、减小 L 或增大 d。`;
  return null;
}

export function measure(p: Setup, noise: Noise): Row {
  const { L, d, nFringe: n } = p;
  const fault = faultOf(p);
  if (fault) return { n, x1: null, x2: null, a: null, dy: null, L, d, lamM: null, fault };
  const error = settingError(p.blur);
  const read = (mm: number) => rounded(mm + noise(error), MEASURING_HEAD);
  const [x1, x2] = [read(FIRST_READING), read(FIRST_READING + (n - 1) * fringeSpacing(p))];
  const a = x2 - x1;
  const dy = a / (n - 1);
  return { n, x1, x2, a, dy, L, d, lamM: (1000 * d * dy) / L, fault };
}

/**
 * Brightness (0 to 1) at y mm from the central fringe, as the mean over a strip of this width:
 * (1 + V cos(2πy/Δy))/2, where blur lowers the contrast V.
 */
export function brightness(p: Setup, y: number, strip: number): number {
  const phase = (Math.PI * strip) / fringeSpacing(p);
  const contrast = (1 - 0.85 * p.blur) * (Math.sin(phase) / phase);
  return (
    (0.5 + 0.5 * contrast * Math.cos((2 * Math.PI * y) / fringeSpacing(p))) * Math.exp(-((y / FADING) ** 2))
  );
}
