/**
 * Hydrolysis of a salt, with a little strong acid or base, or more of the same salt.
 *   CH₃COO⁻ + H₂O ⇌ CH₃COOH + OH⁻     NH₄⁺ + H₂O ⇌ NH₃·H₂O + H⁺     Kh = Kw / K
 * c(H⁺) solves the balance of charges, which holds for any dilution and any reagent; without reagent it is
 * √(Kh·c) in all but very dilute solutions. Concentrations in mol/L.
 * The textbook gives no constant for Fe³⁺: for it only the pH at which Fe(OH)₃ begins to precipitate is known.
 */
import { clamp } from '../../../numbers';
import { ROOM } from '../../../room';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, KA_ACETIC, KB_AMMONIA, KSP, precipitationPH, waterProduct } from '../../solutions';
import { kelvin } from '../../temperature';

/** mol/L that the solid of the same salt adds */
export const ADDED_SALT = 0.005;
/** mL of the solution that takes the drops */
const SAMPLE = 1000;

export type Salt = 'ch3coona' | 'nh4cl' | 'fecl3';
export type Character = 'basic' | 'acidic' | 'neutral';
/** what phenolphthalein shows in acetate, litmus in ammonium, and pH paper in iron */
export type Indicator = 'red' | 'blue' | 'unchanged';

interface Mixture {
  salt: 'ch3coona' | 'nh4cl';
  /** of the salt */
  c: number;
  kw: number;
  /** strong acid less strong base */
  acid: number;
}

/** Ionisation constant of the acid of the pair: CH₃COOH, or NH₄⁺. */
const pairConstant = ({ salt, kw }: Mixture): number => (salt === 'nh4cl' ? kw / KB_AMMONIA : KA_ACETIC);

/** Positive charges less negative ones; rises with c(H⁺). */
function charge(mixture: Mixture, h: number): number {
  const k = pairConstant(mixture);
  const { salt, c, kw, acid } = mixture;
  const hydrolysed = salt === 'nh4cl' ? (-c * k) / (k + h) : (c * h) / (k + h);
  return h - kw / h + hydrolysed - acid;
}

function hydrogenIons(mixture: Mixture): number {
  let [low, high] = [-15, 1];
  for (let i = 0; i < 60; i++) {
    const middle = (low + high) / 2;
    if (charge(mixture, 10 ** middle) < 0) low = middle;
    else high = middle;
  }
  return 10 ** ((low + high) / 2);
}

function characterOf(cH: number, cOH: number): Character {
  if (cOH > 1.1 * cH) return 'basic';
  return cH > 1.1 * cOH ? 'acidic' : 'neutral';
}

/**
 * How red phenolphthalein is, 0 … 1: from pH 8.2 to 10. Above 25 ℃ it is taken to answer to c(OH⁻), and so gets
 * redder in a warmer solution of acetate, though the pH falls.
 */
const rednessIn = (pH: number, cOH: number): number =>
  clamp((Math.max(pH, 14 + Math.log10(cOH)) - 8.2) / 1.8, 0, 1);

function indicatorIn({ salt }: Mixture, redness: number, pH: number): Indicator {
  if (salt === 'ch3coona') return redness > 0 ? 'red' : 'unchanged';
  if (pH > 8) return 'blue';
  return pH < 6 ? 'red' : 'unchanged';
}

/** Acidity of acetate or ammonium; nothing for iron. */
function acidity(mixture: Mixture) {
  const cH = hydrogenIons(mixture);
  const cOH = mixture.kw / cH;
  const pH = -Math.log10(cH);
  const redness = rednessIn(pH, cOH);
  const k = pairConstant(mixture);
  return {
    cH,
    cOH,
    pH,
    character: characterOf(cH, cOH),
    redness,
    indicator: indicatorIn(mixture, redness, pH),
    /** % of the salt's ions that have hydrolysed */
    degree: (100 * (mixture.salt === 'nh4cl' ? k : cH)) / (k + cH),
  };
}

export type Acidity = ReturnType<typeof acidity>;

/** Whether heat makes a basic solution of acetate plainly more basic, or an acidic one of ammonium more acidic. */
function isStrongerWarm(salt: Salt, now: Acidity, atRoom: Acidity): boolean {
  const [ion, own] = salt === 'ch3coona' ? (['cOH', 'basic'] as const) : (['cH', 'acidic'] as const);
  return now.character === own && now[ion] >= 1.1 * atRoom[ion];
}

/** How yellow Fe³⁺ makes the water, 0 … 1; below 0.0003 mol/L nobody sees it. */
const yellownessOf = (c: number): number => (c < 3e-4 ? 0 : clamp(1.32 + 0.32 * Math.log10(c), 0, 1));

export function hydrolysisModel(p: Conditions) {
  const salt: Salt = p.salt === 'nh4cl' || p.salt === 'fecl3' ? p.salt : 'ch3coona';
  const c0 = numberOf(p, 'c0', 0.1);
  const dilution = numberOf(p, 'dilute', 1);
  const c = c0 / dilution;
  const temperature = numberOf(p, 'temp', 25);
  const drops = Math.round(numberOf(p, 'dropsAdd', 1));
  /** of 1 mol/L */
  const dropped = (drops * DROP) / SAMPLE;
  /** mol/L of strong acid, less strong base, that each reagent brings */
  const acids = { none: 0, salt: 0, hcl: dropped, naoh: -dropped };
  const reagent = keyIn(acids, p, 'add', 'none');
  const acid = acids[reagent];
  const total = reagent === 'salt' ? c + ADDED_SALT : c;
  const at = (celsius: number, cSalt: number, added: number): Acidity | null =>
    salt === 'fecl3' ? null : acidity({ salt, c: cSalt, acid: added, kw: waterProduct(kelvin(celsius)) });
  const [now, atRoom] = [at(temperature, total, acid), at(25, total, acid)];
  /** mol/L of H⁺ or OH⁻ that hydrolysis makes; of iron all that it can */
  const hydrolysed = now ? (total * now.degree) / 100 : 3 * total;
  const isOutweighed = salt === 'fecl3' ? -acid > hydrolysed : Math.abs(acid) > hydrolysed;
  /** of iron; without colour once all of it has precipitated */
  const yellowness = isOutweighed ? 0 : yellownessOf(total);
  return {
    salt,
    c0,
    dilution,
    isDiluted: dilution > 1,
    c,
    temperature,
    reagent,
    drops,
    isWarm: temperature > ROOM,
    pKw: -Math.log10(waterProduct(kelvin(temperature))),
    lgC: Math.log10(c),
    now,
    /** the same mixture at 25 ℃ */
    atRoom,
    /** acid or base from outside outweighs the hydrolysis */
    isOutweighed,
    indicator: now?.indicator ?? (isOutweighed ? 'blue' : 'red'),
    isStrongerWarm: now && atRoom ? isStrongerWarm(salt, now, atRoom) : yellowness > 0,
    yellowness,
    untreatedYellowness: yellownessOf(c),
    /** the same salt before anything was added, and before it was diluted */
    untreated: at(temperature, c, 0),
    undiluted: at(temperature, c0, 0),
    pHPrecipitation: salt === 'fecl3' ? precipitationPH(KSP.FeOH3, c, 3) : null,
  };
}

export type HydrolysisModel = ReturnType<typeof hydrolysisModel>;
