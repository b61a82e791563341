/** Rebuilds each entry of a scene from the fields that its kind may have; throws what is wrong with it. */
import { isNumber, isRecord } from '../../../kit/kinds-of-value';
import {
  given,
  isExpression,
  isId,
  isPoint,
  looseNumber,
  numberWithin,
  type Raw,
  shortText,
  style,
} from './fields';
import { inLetters } from './letters';

function need(kept: boolean, fault: string): asserts kept {
  if (!kept) throw new Error(fault);
}

const isLine = isPoint; // the id of a line, or a point

type Builder = (raw: Raw) => Raw;

const DEFINITIONS: Readonly<Record<string, Builder>> = {
  fixed({ x, y }) {
    need(isExpression(x) && isExpression(y), 'fixed 需要数值/表达式 x,y');
    return { x, y };
  },
  line({ a, b }) {
    need(isPoint(a) && isPoint(b), 'line 需要点 a,b');
    return { a, b };
  },
  onLine({ line, t }) {
    need(isLine(line) && isExpression(t), 'onLine 需要 line,t');
    return { line, t };
  },
  reflect({ pt, line }) {
    need(isPoint(pt) && isLine(line), 'reflect 需要 pt,line');
    return { pt, line };
  },
  lineIntersect({ l1, l2 }) {
    need(isLine(l1) && isLine(l2), 'lineIntersect 需要 l1,l2');
    return { l1, l2 };
  },
  mid({ a, b }) {
    need(isPoint(a) && isPoint(b), 'mid 需要 a,b');
    return { a, b };
  },
  between({ a, b, t }) {
    need(isPoint(a) && isPoint(b) && isExpression(t), 'between 需要 a,b,t');
    return { a, b, t };
  },
};

const plain = (text: unknown): unknown => (typeof text === 'string' ? inLetters(text) : text);

const label = (raw: Raw) => ({ label: shortText(plain(raw.label), 20) });

const twoPoints =
  (type: string, more: Builder = () => ({})): Builder =>
  raw => {
    need(isPoint(raw.a) && isPoint(raw.b), `${type} 需要点 a,b`);
    return { a: raw.a, b: raw.b, ...style(raw), ...more(raw) };
  };

const manyPoints =
  (type: string): Builder =>
  raw => {
    const { pts, fill } = raw;
    need(Array.isArray(pts) && pts.length >= 2 && pts.length <= 120, `${type} pts 数量非法`);
    need(pts.every(isPoint), `${type} pts 含非法点`);
    return { pts, fill: shortText(fill, 40), ...style(raw) };
  };

const TURN = 2 * Math.PI;
const MOST_TURNS = 100;

function thetaRange(raw: Raw): Raw {
  const thetaMin = looseNumber(raw.thetaMin) ?? 0;
  const thetaMax = looseNumber(raw.thetaMax) ?? TURN;
  if (thetaMax <= thetaMin) return { thetaMin: 0, thetaMax: TURN };
  return { thetaMin, thetaMax: Math.min(thetaMax, thetaMin + MOST_TURNS * TURN) };
}

/** The typesetter knows a formula by its dollar signs. */
function withDollars(tex: string): string {
  const marked = tex.replace(/\\[()]/g, '$');
  return marked.includes('$') ? marked : `$${marked}$`;
}

const ALIGNMENTS: readonly unknown[] = ['left', 'center', 'right'];

const OBJECTS: Readonly<Record<string, Builder>> = {
  dot(raw) {
    need(isPoint(raw.pt), 'dot 需要 pt');
    const r = isNumber(raw.r) && raw.r > 0 ? numberWithin(raw.r, 0, 30) : undefined;
    return { pt: raw.pt, r, drag: raw.drag === 'free' ? 'free' : undefined, ...label(raw), ...style(raw) };
  },
  segment: twoPoints('segment', label),
  arrow: twoPoints('arrow', label),
  ray: twoPoints('ray', label),
  line(raw) {
    const named = isId(raw.a) && raw.b == null;
    need(named || (isPoint(raw.a) && isPoint(raw.b)), 'line 需要 a(直线id)或 a,b 两点');
    return { a: raw.a, ...(!named && { b: raw.b }), ...label(raw), ...style(raw) };
  },
  circle(raw) {
    need(isPoint(raw.c), 'circle 需要 c');
    need(isExpression(raw.r) || isPoint(raw.rPt), 'circle 需要 r 或 rPt');
    return { c: raw.c, ...(isExpression(raw.r) ? { r: raw.r } : { rPt: raw.rPt }), ...style(raw) };
  },
  polyline: manyPoints('polyline'),
  polygon: manyPoints('polygon'),
  curve(raw) {
    const fn = shortText(raw.fn, 160);
    need(fn !== undefined, 'curve 需要 fn 表达式');
    need(isExpression(raw.x0) && isExpression(raw.x1), 'curve 需要 x0,x1');
    return { fn, x0: raw.x0, x1: raw.x1, ...style(raw) };
  },
  polar(raw) {
    const r = shortText(raw.r, 200) ?? shortText(raw.fn, 200);
    need(r !== undefined, 'polar 需要 r(含 θ 的表达式)');
    return { r, ...thetaRange(raw), ...style(raw) };
  },
  text(raw) {
    const isTex = /\$.+\$|\\[a-z]/i.test(String(raw.text)); // written into the wrong field
    const tex = shortText(raw.tex || (isTex ? raw.text : undefined), 300);
    const text = tex ? undefined : shortText(plain(raw.text), 300); // the same in plain letters would lie on the formula
    need(isPoint(raw.at), 'text 需要 at');
    need(Boolean(text || tex), 'text 需要 text 或 tex');
    const { offset } = raw;
    const moved = isRecord(offset) && isNumber(offset.x) && isNumber(offset.y);
    return {
      at: raw.at,
      text,
      tex: tex && withDollars(tex),
      size: numberWithin(raw.size, 8, 28),
      color: shortText(raw.color, 32),
      offset: moved ? { x: offset.x, y: offset.y } : undefined,
      align: ALIGNMENTS.includes(raw.align) ? raw.align : undefined,
    };
  },
};

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}

function rebuilt(raw: unknown, key: 'op' | 'type', builders: Readonly<Record<string, Builder>>): Raw {
  if (!isRecord(raw)) throw new Error(`不是对象(收到 ${kindOf(raw)})`);
  need(isId(raw.id), `id 不合法:"${raw.id}"`);
  const kind = String(raw[key]);
  need(Object.hasOwn(builders, kind), `${key} 非法:${kind}`);
  return given({ id: raw.id, [key]: kind, ...builders[kind](raw) });
}

export const cleanDef = (raw: unknown): Raw => rebuilt(raw, 'op', DEFINITIONS);
export const cleanObject = (raw: unknown): Raw => rebuilt(raw, 'type', OBJECTS);
