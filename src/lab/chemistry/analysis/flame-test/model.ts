/**
 * The colours that metals give a flame. Brightness in % and duration in s are this bench's own scale:
 * brightness rises with the concentration up to 1.2 mol/L and with the air that the flame gets.
 * 0.1 to 2 mol/L, wick 2 to 12 mm.
 */
import { clamp } from '../../../numbers';
import { choiceOf, keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

type Rgb = readonly [number, number, number];

interface Metal {
  name: string;
  salt: string;
  color: string;
  /** as drawn */
  shade: Rgb;
  /** brightness at its best, % */
  ideal: number;
}

export const METALS: Readonly<Record<string, Metal>> = {
  na: { name: '钠', salt: 'NaCl', color: '黄色', shade: [250, 200, 20], ideal: 86 },
  k: { name: '钾', salt: 'KCl', color: '紫色', shade: [150, 100, 222], ideal: 74 },
  ca: { name: '钙', salt: 'CaCl₂', color: '砖红色', shade: [200, 72, 38], ideal: 62 },
  cu: { name: '铜', salt: 'CuCl₂', color: '绿色', shade: [42, 168, 88], ideal: 66 },
  li: { name: '锂', salt: 'LiCl', color: '紫红色', shade: [200, 24, 96], ideal: 70 },
  sr: { name: '锶', salt: 'SrCl₂', color: '洋红色', shade: [232, 30, 84], ideal: 68 },
  ba: { name: '钡', salt: 'BaCl₂', color: '黄绿色', shade: [160, 200, 40], ideal: 58 },
};

const YELLOW = METALS.na.shade;
/** what cobalt glass leaves of any other light */
const BLUE: Rgb = [74, 90, 178];
/** share of sodium's yellow in the colour, from a clean wire and from an unwashed one; a trace outshines potassium */
const YELLOW_SHARES = { potassium: [0.88, 1], others: [0, 0.5] };

function mixed(one: Rgb, other: Rgb, share: number): Rgb {
  const part = (i: 0 | 1 | 2) => Math.round(one[i] + (other[i] - one[i]) * share);
  return [part(0), part(1), part(2)];
}

/** What the eye gets: the colour itself only with a clean wire and the right way of looking. */
function seen(key: string, { color, shade }: Metal, flame: Rgb, isClean: boolean, isCobalt: boolean) {
  if (isCobalt) {
    if (key === 'k') return { text: color, shade, isSure: true };
    if (key === 'na') return { text: '蓝色（黄光被钴玻璃滤去）', shade: BLUE, isSure: false };
    return { text: `颜色失真，看不准${color}`, shade: BLUE, isSure: false };
  }
  if (key === 'k') {
    const text = isClean ? '黄中略带紫，不能确认' : '黄色（钾的紫色被钠的黄光掩盖）';
    return { text, shade: flame, isSure: false };
  }
  if (isClean || key === 'na') return { text: color, shade: flame, isSure: isClean };
  return { text: `${color}中混有黄色`, shade: flame, isSure: false };
}

/** of the colour */
export type Strength = 'vivid' | 'pale' | 'faint';

/** what sodium left on the wire does to the colour that is seen; `alike`: the sample is sodium too */
export type Residue = 'none' | 'filtered' | 'alike' | 'mixed';

export function flameModel(p: Conditions) {
  const key = keyIn(METALS, p, 'metal', 'na');
  const metal = METALS[key];
  const conc = numberOf(p, 'conc', 0.5);
  const wick = numberOf(p, 'wick', 8);
  const isClean = choiceOf(p, 'wash', 'hcl') === 'hcl';
  const isCobalt = choiceOf(p, 'glass', 'none') === 'cobalt';
  const spatters = conc > 1.2;
  const air = 0.52 + 0.48 * Math.sin(Math.PI * clamp(wick / 12, 0.08, 0.98));
  const [clean, unwashed] = YELLOW_SHARES[key === 'k' ? 'potassium' : 'others'];
  const flame = mixed(metal.shade, YELLOW, isClean ? clean : unwashed);
  const bright = clamp(metal.ideal * (0.34 + 0.52 * Math.min(1, conc / 1.2)) * air, 3, 99);
  const strength: Strength = bright > 42 ? 'vivid' : bright > 32 ? 'pale' : 'faint';
  const residue: Residue = isClean ? 'none' : isCobalt ? 'filtered' : key === 'na' ? 'alike' : 'mixed';
  return {
    key,
    metal,
    conc,
    wick,
    isClean,
    isCobalt,
    spatters,
    flame,
    bright,
    strength,
    residue,
    duration: clamp(3.4 + 4.4 * conc + 0.42 * wick - (spatters ? 1.6 : 0), 2, 20),
    /** of the sodium left on the wire, in 10⁻³ mol/L of the solution it was dipped into */
    sodium: isClean ? 0.4 : 350 * conc,
    seen: seen(key, metal, flame, isClean, isCobalt),
    /** what to do better */
    advice: [
      ...(isClean ? [] : ['洗净铂丝']),
      ...(isCobalt === (key === 'k') ? [] : [isCobalt ? '直接观察' : '透过蓝色钴玻璃观察']),
    ].join('，'),
  };
}

export type FlameModel = ReturnType<typeof flameModel>;
