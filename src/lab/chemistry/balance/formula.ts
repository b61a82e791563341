/** Reads the atoms and the charge of one chemical formula. */

export type Atoms = Record<string, number>;

const OPEN = '([{';
const CLOSE = ')]}';

export function add(total: Atoms, atoms: Atoms, times: number): void {
  for (const [symbol, count] of Object.entries(atoms)) total[symbol] = (total[symbol] ?? 0) + count * times;
}

/** Throws a sentence that follows the formula's own text. */
export function atomsOf(formula: string): Atoms {
  let at = 0;

  /** the count after a symbol or a bracket; a polymer's degree counts once */
  function count(): number {
    const digits = /^\d+/.exec(formula.slice(at))?.[0];
    if (digits) {
      at += digits.length;
      return Number(digits);
    }
    if (/^[nmx](?![a-z])/.test(formula.slice(at))) at++;
    return 1;
  }

  /** one bracket level; after a hydrate dot everything counts as often as the dot says */
  function level(): Atoms {
    const atoms: Atoms = {};
    let times = 1;
    while (at < formula.length) {
      const sign = formula[at];
      if (CLOSE.includes(sign)) return atoms;
      if (/[\s-]/.test(sign)) {
        at++; // a bond
      } else if (/[·.]/.test(sign)) {
        at++;
        const digits = /^\d*/.exec(formula.slice(at))![0];
        at += digits.length;
        times = Number(digits || 1);
      } else if (OPEN.includes(sign)) {
        at++;
        const group = level();
        if (at >= formula.length) throw new Error(`括号没有闭合（${formula}）`);
        at++;
        add(atoms, group, count() * times);
      } else if (/[A-Z]/.test(sign)) {
        const symbol = /^[A-Z][a-z]?/.exec(formula.slice(at))![0];
        at += symbol.length;
        add(atoms, { [symbol]: 1 }, count() * times);
      } else if (/[a-z]/.test(sign)) {
        throw new Error(`元素符号不能以小写字母开头：「${sign}」（${formula}）`);
      } else {
        throw new Error(`化学式里有无法识别的字符「${sign}」（${formula}）`);
      }
    }
    return atoms;
  }

  const atoms = level();
  if (at < formula.length) throw new Error(`化学式里有没解析完的内容：「${formula.slice(at)}」`);
  return atoms;
}

/** Cuts the charge off an ion: SO42- is SO4 with two minus, Fe3+ is Fe with three plus, NH4+ is NH4 with one. */
export function chargeOf(ion: string): { formula: string; charge: number } {
  const match = /^(.*?)(\d*)([+-]{1,3})$/.exec(ion);
  if (!match) return { formula: ion, charge: 0 };
  const [, before = '', digits = '', signs = ''] = match;
  const sign = signs[0] === '+' ? 1 : -1;
  if (!before) return { formula: '', charge: sign };
  const last = Number(digits.at(-1) ?? 1);
  if (digits.length > 1) return { formula: before + digits.slice(0, -1), charge: sign * last };
  const loneSymbol = /(^|[^A-Za-z])[A-Z]$/.test(before) && before.length === 1 && last >= 2 && last <= 4;
  const isCharge = /[a-z)\]]$/.test(before) || loneSymbol;
  return isCharge || !digits
    ? { formula: before, charge: sign * last }
    : { formula: before + digits, charge: sign };
}
