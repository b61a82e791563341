/**
 * How well each way of collecting suits a gas. The purity comes near the match of gas and method as air is
 * driven out: purity = match · (1 − e^(−t/14) / 2), t 10 to 60 s.
 */
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { GASES, type Gas, TAILS, type Tail } from './gases';

/** density, g/L */
const AIR = 1.29;
/** Above this solubility a gas can't be collected over water; above the lower one a part of it is lost. */
const [SOLUBLE, NOTICEABLE] = [2, 0.5];

export const METHODS = {
  water: { name: '排水法', need: '不易溶于水、不与水反应的气体' },
  up: { name: '向上排空气法', need: '密度比空气大的气体' },
  down: { name: '向下排空气法', need: '密度比空气小的气体' },
};

type Method = keyof typeof METHODS;

interface Suitability {
  isSuitable: boolean;
  /** % */
  match: number;
  why: string;
  /** share of the gas that reaches the jar */
  kept: number;
}

/** The warmer the water, the less of a gas it dissolves. */
function overWater({ solubility, formula, inWater }: Gas, temp: number): Suitability {
  if (solubility > SOLUBLE)
    return {
      isSuitable: false,
      match: 42 + 0.245 * (temp - 5),
      why: `${formula} ${inWater}，不能用排水法`,
      kept: 0.2,
    };
  const match = 96 - 4 * solubility;
  return solubility > NOTICEABLE
    ? { isSuitable: true, match, why: `${formula} 能溶于水，会损失一部分，一般不用排水法`, kept: 0.8 }
    : { isSuitable: true, match, why: '排水法收集的气体较纯，但带有水蒸气', kept: 1 };
}

function inPlaceOfAir({ density, formula }: Gas, method: 'up' | 'down'): Suitability {
  const isSuitable = (method === 'up') === density > AIR;
  const what = isSuitable ? '导管要伸到集气瓶底部' : '这样收集时空气排不出去';
  return {
    isSuitable,
    match: isSuitable ? 97 : 52,
    why: `${formula} 的密度比空气${density > AIR ? '大' : '小'}，${what}`,
    kept: 1,
  };
}

/** of the tail gas, when a flame is held to it */
export type Burning = 'steady' | 'explosive' | 'none';

function tailText({ formula, isToxic, tails }: Gas, tail: Tail, explodes: boolean): string {
  if (explodes) return `尾气中的 ${formula} 混有空气，点燃会爆炸`;
  if (tails.includes(tail)) return `尾气${TAILS[tail]}`;
  const usual = TAILS[tails[0]];
  const chosen = TAILS[tail].replace(/（.*/, ''); // how to do it well doesn't matter here
  if (isToxic) return `${formula} 有毒，尾气应当${usual}，不能${chosen}`;
  return `${formula} 没有毒，尾气${usual}即可，不必${chosen}`;
}

/** What the tests show. Over water it is bubbles beside the jar that tell that it is full. */
function testText({ atMouth, test }: Gas, method: Method, isSuitable: boolean, isPure: boolean): string {
  if (!isSuitable) return '气体太少或不纯，检验的现象不明显，要换收集方法';
  if (!isPure) return '空气还没有排净，气体不纯，要继续收集，然后检验';
  const full = method === 'water' ? '' : '，说明已收集满';
  return `检验：${[atMouth && atMouth + full, test].filter(Boolean).join('；')}`;
}

export function gasModel(p: Conditions) {
  const gas = GASES[keyIn(GASES, p, 'gas', 'co2')];
  const key = keyIn(METHODS, p, 'method', 'up');
  const tail = keyIn(TAILS, p, 'tail', 'naoh');
  const time = numberOf(p, 'time', 30);
  const temp = numberOf(p, 'temp', 25);
  const { isSuitable, match, why, kept } = key === 'water' ? overWater(gas, temp) : inPlaceOfAir(gas, key);
  const driven = 1 - 0.5 * Math.exp(-time / 14);
  const isPure = isSuitable && driven > 0.9;
  const burning: Burning = !gas.tails.includes('burn') ? 'none' : isPure ? 'steady' : 'explosive';
  const explodes = tail === 'burn' && burning === 'explosive';
  return {
    gas,
    key,
    method: METHODS[key],
    tail,
    time,
    temp,
    match,
    why,
    isHeavy: gas.density > AIR,
    isSuitable,
    /** the air is out */
    isPure,
    testText: testText(gas, key, isSuitable, isPure),
    burning,
    isTailSafe: !explodes && (!gas.isToxic || gas.tails.includes(tail)),
    tailText: tailText(gas, tail, explodes),
    purity: match * driven, // %
    /** 2.1 mL/s at 25 ℃; a gas takes more room when it is warm */
    volume: time * 2.1 * ((273 + temp) / 298) * kept,
  };
}

export type GasModel = ReturnType<typeof gasModel>;
