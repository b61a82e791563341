/** What the reactions of this group have in common: two electrodes, a charge, and what happens at each electrode. */
import { SETTINGS } from '../../hidden';
import { figures, fixed } from '../../numbers';
import type { Sheet } from '../../picture/sheet';
import type { Reading } from '../../picture/words';
import type { Conditions, Equation, Lesson, Look, Observed } from '../lesson';

interface Half {
  equation: string;
  /** what is seen of it */
  seen: string;
}

/** The chemistry of one variant. Equations are typed plainly: Cu2+, SO42-, H2↑. */
export interface Process {
  /** without an ionic equation where nothing happens */
  overall: Equation;
  /** both electrode reactions and what moves where; no brackets inside, the balance check takes it away whole */
  remark: string;
  /** the same in short, for the conclusion */
  shortRemark: string;
  /** at the negative electrode of a cell, at the anode of an electrolysis */
  oxidation: Half;
  /** at the positive electrode of a cell, at the cathode of an electrolysis */
  reduction: Half;
  electronFlow: string;
  ionFlow: string;
  type: string;
}

const OUTDATED = '条件已改：读数仍是上一次观察的，请再观察一次';

/** by the latest observation; nothing before the first one, nor when another process has been chosen since */
type Measured = Observed['measures'];

export interface MeteredLook extends Look {
  measured: Measured;
}

interface ElectrodeLesson extends Omit<Lesson, 'equationOf' | 'observe' | 'conclude' | 'picture'> {
  /** a cell gives current, an electrolysis takes it */
  kind: 'cell' | 'electrolysis';
  /** the same record for all conditions under which the same happens */
  processOf(p: Conditions): Process;
  observe(p: Conditions): Omit<Observed, 'type' | 'remark'> & { note?: string };
  /** `counted` tells how many observations there are, `all` their conditions */
  conclude(p: Conditions, counted: string, all: readonly Conditions[]): string;
  errors: readonly string[];
  picture(look: MeteredLook): Sheet;
}

const seenAt = ({ equation, seen }: Half, kind: string): string => `${equation}（${kind}反应，${seen}）`;

function electrodeTexts(kind: ElectrodeLesson['kind'], process: Process) {
  const { oxidation, reduction, electronFlow, ionFlow } = process;
  const [oxidised, reduced] = [seenAt(oxidation, '氧化'), seenAt(reduction, '还原')];
  return kind === 'cell'
    ? {
        halves: [`负极（氧化）：${oxidation.equation}`, `正极（还原）：${reduction.equation}`],
        electrodes: { negative: oxidised, positive: reduced, electronFlow, ionFlow },
      }
    : {
        halves: [`阴极（还原）：${reduction.equation}`, `阳极（氧化）：${oxidation.equation}`],
        electrodes: { cathode: reduced, anode: oxidised, electronFlow, ionFlow },
      };
}

export function electrochemical(lesson: ElectrodeLesson): Lesson {
  const { kind, processOf, observe, conclude, errors, picture, ...texts } = lesson;
  return {
    ...texts,
    equationOf: p => processOf(p).overall,
    observe(p) {
      const process = processOf(p);
      const { overall, remark, type } = process;
      const { halves, electrodes } = electrodeTexts(kind, process);
      const ionic = { ionicNet: overall.ionic, ionicHalf: halves.join('；') };
      return { ...observe(p), type, remark, ...ionic, electrodes };
    },
    conclude: (p, count, all) => ({
      text: conclude(p, `共记录 ${count} 组数据`, all),
      remark: processOf(p).shortRemark,
      errors,
    }),
    picture(look) {
      const { p, rows } = look;
      const [process, latest] = [processOf(p), rows.at(-1)];
      const settings = latest?.[SETTINGS] ?? p;
      const isMeasured = latest && processOf(settings) === process;
      const isOutdated = isMeasured && JSON.stringify(settings) !== JSON.stringify(p);
      const sheet = picture({ ...look, measured: isMeasured ? latest.measures : undefined });
      const { halves } = electrodeTexts(kind, process);
      return {
        ...sheet,
        notice: isOutdated ? OUTDATED : undefined,
        notes: [...halves, ...(sheet.notes ?? [])],
      };
    },
  };
}

/** A measure that the picture follows; `otherwise` before the first observation. */
export function measureOf(measured: Measured, key: string, otherwise: number): number {
  const value = measured?.[key];
  return typeof value === 'number' ? value : otherwise;
}

/**
 * What a meter shows: a dash before the first observation, and where the variant has no such value. A small value
 * isn't written as nothing.
 */
export function readingOf(
  measured: Measured,
  key: string,
  label: string,
  unit: string,
  decimals: number,
  color?: string,
): Reading {
  const value = measured?.[key];
  if (typeof value !== 'number') return [label, '—', color];
  const isLost = value && !Number(value.toFixed(decimals));
  return [label, `${isLost ? figures(value, 2) : fixed(value, decimals)} ${unit}`.trim(), color];
}
