/**
 * The colours that metals give a flame. Brightness in % and duration in s are this bench's own scale:
 * brightness rises with the concentration up to 1.2 mol/L and with the air that the flame gets.
 * 0.1 to 2 mol/L, wick 2 to 12 mm.
 */
import { type Conditions, clamp, isSel, pn, ps } from '../../kit/conditions';

interface Metal {
  name: string;
  color: string;
  /** as drawn */
  shade: string;
  ideal: number;
  salt: string;
}

const metal = (name: string, color: string, shade: string, ideal: number, salt: string): Metal => ({
  ...{ name, color, shade, ideal, salt },
});

export const METALS: Readonly<Record<string, Metal>> = {
  na: metal('钠', '黄色', '#F2C31B', 86, 'NaCl'),
  k: metal('钾', '紫色', '#9B7BD4', 74, 'KCl'),
  ca: metal('钙', '砖红色', '#C0492B', 62, 'CaCl₂'),
  cu: metal('铜', '绿色', '#3FA45B', 66, 'CuCl₂'),
  li: metal('锂', '紫红色', '#C2185B', 70, 'LiCl'),
  sr: metal('锶', '洋红色', '#D81B60', 68, 'SrCl₂'),
  ba: metal('钡', '黄绿色', '#A8C020', 58, 'BaCl₂'),
};

const YELLOW = '#F2C31B';
const BLUE = '#4A5AA8';

/** What the eye gets: the colour itself only with a clean wire and the right way of looking. */
function seen(key: string, { color, shade }: Metal, isClean: boolean, isCobalt: boolean) {
  if (isCobalt) {
    if (key === 'k') return { text: color, shade, isSure: true };
    if (key === 'na') return { text: '看不到黄色（黄光被钴玻璃滤去）', shade: BLUE, isSure: false };
    return { text: `颜色失真，看不准${color}`, shade: BLUE, isSure: false };
  }
  if (key === 'k') {
    const text = isClean ? '黄中略带紫，不能确认' : '黄色（钾的紫色被钠的黄光掩盖）';
    return { text, shade: YELLOW, isSure: false };
  }
  if (isClean || key === 'na') return { text: color, shade, isSure: isClean };
  return { text: `${color}中混有黄色`, shade, isSure: false };
}

export function flameTest(p: Conditions) {
  const key = ps(p, 'metal', 'na');
  const one = METALS[key] ?? METALS.na!;
  const conc = pn(p, 'conc', 0.5, 0.1, 2);
  const wick = pn(p, 'wick', 8, 2, 12);
  const isClean = isSel(p, 'wash', 'hcl');
  const isCobalt = isSel(p, 'glass', 'cobalt');
  const spatters = conc > 1.2;
  const air = 0.52 + 0.48 * Math.sin(Math.PI * clamp(wick / 12, 0.08, 0.98));
  return {
    ...{ key, metal: one, conc, wick, isClean, isCobalt, spatters },
    bright: clamp(one.ideal * (0.34 + 0.52 * Math.min(1, conc / 1.2)) * air, 3, 99),
    duration: clamp(3.4 + 4.4 * conc + 0.42 * wick - (spatters ? 1.6 : 0), 2, 20),
    seen: seen(key, one, isClean, isCobalt),
  };
}
