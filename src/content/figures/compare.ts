/** Figures by name; a figure may itself be a table of figures. */
export interface Figures {
  readonly [name: string]: number | string | Figures;
}

/** What a subject's base is measured against. */
export interface ExpectedFigures {
  /** must be met to the last one */
  exact: Figures;
  /** steer the writing; a fifth more or less is as good */
  about: Figures;
  eachPoint: readonly PointRanges[];
}

/** Lowest and highest figures of every single point whose id fits. */
interface PointRanges {
  ids: RegExp;
  ranges: Readonly<Partial<Record<PointFigure, readonly [number, number]>>>;
}

export type PointFigure = '名称字数' | '关键词数' | '关联数' | '正文字数' | '公式数';

const isTable = (figure: number | string | Figures | undefined): figure is Figures =>
  typeof figure === 'object';

/** Every figure that is off, as "name: measured (expected)". Exact tables may hold no further rows. */
export function differences(expected: Figures, measured: Figures, tolerance: number, path = ''): string[] {
  const names = new Set([
    ...Object.keys(expected),
    ...(tolerance === 0 && path ? Object.keys(measured) : []),
  ]);
  return [...names].flatMap(name => {
    const [want, have] = [expected[name], measured[name]];
    if (isTable(want)) return differences(want, isTable(have) ? have : {}, tolerance, `${path}${name} `);
    const near = typeof want === 'number' && Math.abs(Number(have ?? 0) - want) <= Math.abs(want) * tolerance;
    return near || want === have ? [] : [`${path}${name}: ${have ?? 0}（应为 ${want ?? 0}）`];
  });
}
