/**
 * Two narrow slits and a screen: bright fringes stand Δy = Lλ/d apart
 * L  from the double slit to the screen, m (0.30 to 1.20)
 * d  between the slits, mm (0.10 to 0.50)
 * λ  wavelength, nm (400 to 750)
 * n  bright fringes that are counted, the first included (3 to 11): their total spacing is a = (n − 1)Δy
 * The measuring head is set on the middle of a fringe with an error that grows as the fringes blur.
 */
import type { Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const PARAMS = {
  L: { label: '双缝到屏的距离 L', unit: 'm', min: 0.3, max: 1.2, step: 0.02, value: 0.8, takes: [0.05, 5] },
  d: { label: '双缝间距 d', unit: 'mm', min: 0.1, max: 0.5, step: 0.01, value: 0.2, takes: [0.01, 2] },
  lambda: { label: '光的波长 λ', unit: 'nm', min: 400, max: 750, step: 5, value: 650, takes: [300, 900] },
  nFringe: {
    label: '测量的亮纹条数 n',
    unit: '条',
    min: 3,
    max: 11,
    step: 1,
    value: 6,
    isWhole: true,
    takes: [2, 30],
  },
  blur: { label: '条纹模糊程度', unit: '', min: 0, max: 1, step: 0.05, value: 0.15 },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  n: number;
  x1: number;
  x2: number;
  a: number;
  dy: number;
  L: number;
  d: number;
  /** of the light, nm */
  lambda: number;
  lamM: number;
};

/** reading on the first fringe, mm */
const FIRST_READING = 8;
/** how far from the central fringe the light fades to 1/e, mm */
const FADING = 12.6;

/** Δy, mm */
export const fringeSpacing = ({ L, d, lambda }: Setup): number => (L * lambda) / (1000 * d);

/** of one setting on a fringe, mm */
const settingError = (blur: number): number => 0.04 + 0.3 * blur;

export function measure(p: Setup, noise: Noise): Row {
  const { L, d, lambda, nFringe: n } = p;
  const error = settingError(p.blur);
  const x1 = FIRST_READING + noise(error);
  // both settings are off, each by itself; where the fringes hardly show, the second may come before the first
  const a = Math.abs((n - 1) * fringeSpacing(p) + noise(Math.SQRT2 * error));
  const dy = a / (n - 1);
  return { n, x1, x2: x1 + a, a, dy, L, d, lambda, lamM: (1000 * d * dy) / L };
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
