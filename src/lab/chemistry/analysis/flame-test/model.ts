/**
 * The colours that metals give a flame. Brightness in % and duration in s are this bench's own scale:
 * brightness rises with the concentration up to 1.2 mol/L and with the air that the flame gets.
 * 0.1 to 2 mol/L, wick 2 to 12 mm.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

interface Metal {
  name: string;
  symbol: string;
  salt: string;
  /** its own; of potassium, as it is to be looked at */
  color: string;
  /** brightness at its best, % */
  ideal: number;
}

export const METALS = {
  na: { name: '钠', symbol: 'Na', salt: 'NaCl', color: '黄色', ideal: 86 },
  k: { name: '钾', symbol: 'K', salt: 'KCl', color: '紫色（透过蓝色钴玻璃观察）', ideal: 74 },
  ca: { name: '钙', symbol: 'Ca', salt: 'CaCl₂', color: '砖红色', ideal: 62 },
  cu: { name: '铜', symbol: 'Cu', salt: 'CuCl₂', color: '绿色', ideal: 66 },
  li: { name: '锂', symbol: 'Li', salt: 'LiCl', color: '紫红色', ideal: 70 },
  sr: { name: '锶', symbol: 'Sr', salt: 'SrCl₂', color: '洋红色', ideal: 68 },
  ba: { name: '钡', symbol: 'Ba', salt: 'BaCl₂', color: '黄绿色', ideal: 58 },
} satisfies Record<string, Metal>;
export type MetalKey = keyof typeof METALS;

/** share of sodium's yellow in the colour, from a clean wire and from an unwashed one; a trace outshines potassium */
const YELLOW_SHARES = { potassium: [0.88, 1], others: [0, 0.2] };

/** of the colour */
export type Strength = 'vivid' | 'pale' | 'faint';

/** what the colour that is seen proves; `alike`: it may come from sodium that was left on the wire */
type Proof = 'sure' | 'masked' | 'alike';

export function flameModel(p: Conditions) {
  const key = keyIn(METALS, p, 'metal', 'na');
  const metal: Metal = METALS[key];
  const conc = numberWithin(p, 'conc', 0.5, 0.1, 2);
  const wick = numberWithin(p, 'wick', 8, 2, 12);
  const isClean = p.wash === 'hcl';
  const isPotassium = key === 'k';
  /** the glass would take away the colour of any other metal: only potassium is looked at through it */
  const isCobalt = isPotassium && p.glass === 'cobalt';
  const spatters = conc > 1.2;
  const air = 0.52 + 0.48 * Math.sin(Math.PI * clamp(wick / 12, 0.08, 0.98));
  const [clean, unwashed] = YELLOW_SHARES[isPotassium ? 'potassium' : 'others'];
  const bright = clamp(metal.ideal * (0.34 + 0.52 * Math.min(1, conc / 1.2)) * air, 3, 99);
  const strength: Strength = bright > 58 ? 'vivid' : bright > 32 ? 'pale' : 'faint';
  const isMasked = isPotassium && !isCobalt;
  const proof: Proof = isMasked ? 'masked' : key === 'na' && !isClean ? 'alike' : 'sure';
  const hidden = isClean ? '黄中略带紫，紫色不能确认' : '黄色（钾的紫色被钠的黄光掩盖，看不出紫色）';
  return {
    key,
    isPotassium,
    metal,
    conc,
    wick,
    isClean,
    isCobalt,
    spatters,
    /** share of sodium's yellow in the flame */
    yellow: isClean ? clean : unwashed,
    bright,
    strength,
    proof,
    duration: clamp(3.4 + 4.4 * conc + 0.42 * wick - (spatters ? 1.6 : 0), 2, 20),
    /** of the sodium left on the wire, in 10⁻³ mol/L of the solution it was dipped into */
    sodium: isClean ? 0.4 : 350 * conc,
    seen: isMasked ? hidden : metal.color,
  };
}

export type FlameModel = ReturnType<typeof flameModel>;
