/** Scenes that no one would write: to find out what a drawing canvas can't stand. */

/** Numbers from 0 to 1, the same ones for the same seed. */
export function seeded(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const TYPES = 'dot segment arrow line ray circle polyline polygon curve polar text nothing constructor'.split(
  ' ',
);
const OPS = 'fixed line onLine reflect lineIntersect mid between polar nothing __proto__'.split(' ');
const IDS = ['A', 'B', 'C', 'D', 'E1', 'E2', '__proto__', 'constructor', ''];
const FIELDS = 'pt a b c r rPt pts fn x0 x1 thetaMin thetaMax at text tex x y t line l1 l2'.split(' ');
const LOOKS = 'color width dash label labelColor offset drag fixedFlag fill size align baseline'.split(' ');
const NUMBERS = [
  0,
  1,
  -1,
  2.5,
  3,
  -4,
  1e-9,
  1e-300,
  1e5,
  1e7,
  -1e12,
  1e300,
  Number.NaN,
  Number.POSITIVE_INFINITY,
];
const WORDS =
  'x u theta y PI E a sin( cos( tan( sqrt( ln( exp( pow( max( floor( ( ) ) , + - * / ^ 2 0.5 1e9'.split(' ');
const TEXTS = [
  'red',
  '#4fc3f7',
  'rgb(1,2',
  'none',
  'free',
  '$\\frac12$',
  '椭圆',
  'x'.repeat(2000),
  'left',
  'bottom',
];
const FORMULAS = [
  'tan(x)',
  '1/x',
  'sqrt(4-x^2)',
  'sin(1000x)',
  'x^x',
  '1/sin(theta)',
  'exp(x^2)',
  '5*u',
  'cos(2*PI*u)',
];

export function randomScene(random: () => number): unknown {
  const pick = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)];
  const some = <Item>(most: number, make: () => Item): Item[] =>
    Array.from({ length: Math.floor(random() * (most + 1)) }, make);

  const formula = (): string => (random() < 0.8 ? pick(FORMULAS) : some(12, () => pick(WORDS)).join(''));
  const quantity = (): unknown =>
    random() < 0.8 ? (random() - 0.5) * 10 : random() < 0.5 ? pick(NUMBERS) : formula();
  const point = (): unknown =>
    random() < 0.25
      ? pick(IDS)
      : random() < 0.5
        ? [quantity(), quantity()]
        : { x: quantity(), y: quantity() };
  const anything = (): unknown =>
    pick([
      quantity,
      point,
      formula,
      () => pick(TEXTS),
      () => some(4, quantity),
      () => null,
      () => true,
      () => ({}),
    ])();

  const valueFor = (field: string): unknown => {
    if (random() < 0.04) return anything();
    if (field === 'pts') return some(8, point);
    if (['fn', 'r'].includes(field)) return formula();
    if (['x', 'y', 't', 'x0', 'x1', 'thetaMin', 'thetaMax'].includes(field)) return quantity();
    if (['line', 'l1', 'l2'].includes(field)) return random() < 0.5 ? pick(IDS) : { a: point(), b: point() };
    return ['text', 'tex'].includes(field) ? pick(TEXTS) : point();
  };
  const item = (kind: 'op' | 'type'): unknown => {
    if (random() < 0.02) return anything();
    const fields = FIELDS.filter(() => random() < 0.9).map(field => [field, valueFor(field)]);
    const looks = LOOKS.filter(() => random() < 0.2).map(field => [field, anything()]);
    return Object.fromEntries([
      ...fields,
      ...looks,
      ['id', pick(IDS)],
      [kind, pick(kind === 'op' ? OPS : TYPES)],
    ]);
  };

  return {
    defs: random() < 0.05 ? anything() : some(6, () => item('op')),
    objects: random() < 0.05 ? anything() : some(10, () => item('type')),
    anim: random() < 0.5 ? { mode: pick(['once', 'loop', 'swing']), dur: quantity() } : anything(),
    camera: random() < 0.2 ? { scale: quantity(), cx: quantity(), cy: quantity() } : undefined,
  };
}
