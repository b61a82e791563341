/** What the reactions of this group have in common: two electrodes, a charge, and a picture in motion. */
import type { Cell, ColumnSpec, GraphSpec, ParamSpec } from '../../../bench/contract';
import { printed } from '../../../bench/formula';
import type { ChemistryPen, ObservationRow, ReactionSpec } from '../../contract';

const GROUP = '电化学';

/** The conditions as the bench hands them over, by key; a missing one takes the model's default. */
export type Conditions = Readonly<Record<string, unknown>>;

interface Half {
  equation: string;
  /** what is seen of it */
  seen: string;
}

/** The chemistry of one variant. Equations are typed plainly: Cu2+, SO42-, H2↑. */
export interface Process {
  equation: string;
  /** net ionic equation */
  net: string;
  /** both electrode reactions and what moves where; no brackets inside, the balance check takes it away whole */
  note: string;
  /** the same in short, for the conclusion */
  shortNote: string;
  /** at the negative electrode of a cell, at the anode of an electrolysis */
  oxidation: Half;
  /** at the positive electrode of a cell, at the cathode of an electrolysis */
  reduction: Half;
  electronFlow: string;
  ionFlow: string;
  type: string;
}

interface Lesson {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  params: readonly ParamSpec[];
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  /** a cell gives current, an electrolysis takes it */
  kind: 'cell' | 'electrolysis';
  /** of the picture's clock, per second */
  pace: number;
  processOf(p: Conditions): Process;
  /** a phenomenon that doesn't occur under these conditions is false */
  observe(p: Conditions): {
    phenomena: readonly (string | false)[];
    conditions: string;
    measures: Record<string, Cell>;
  };
  /** `counted` tells how many observations there are */
  conclude(p: Conditions, counted: string): string;
  errors: readonly string[];
  draw(g: ChemistryPen, p: Conditions, moment: Moment): void;
}

/** What a picture shows beside the conditions. */
export interface Moment {
  rows: readonly ObservationRow[];
  /** moves electrons and bubbles */
  clock: number;
  /** both electrode reactions as they are printed */
  electrodes: readonly string[];
}

export type Electrochemical = ReactionSpec<Conditions> & { id: string };

const seenAt = ({ equation, seen }: Half, kind: string): string => `${equation}（${kind}反应，${seen}）`;

function electrodeTexts(kind: Lesson['kind'], { oxidation, reduction, electronFlow, ionFlow }: Process) {
  const [oxidised, reduced] = [seenAt(oxidation, '氧化'), seenAt(reduction, '还原')];
  return kind === 'cell'
    ? {
        ionicHalf: `负极（氧化）：${oxidation.equation}；正极（还原）：${reduction.equation}`,
        electrodes: { negative: oxidised, positive: reduced, electronFlow, ionFlow },
      }
    : {
        ionicHalf: `阴极（还原）：${reduction.equation}；阳极（氧化）：${oxidation.equation}`,
        electrodes: { cathode: reduced, anode: oxidised, electronFlow, ionFlow },
      };
}

const LONGEST_CLOCK = 1e6;

export function electrochemical(lesson: Lesson): Electrochemical {
  const { kind, pace, processOf, observe, conclude, errors, draw, ...texts } = lesson;
  // runs on when the reaction is opened anew: bubbles never jump back
  let clock = 0;
  return {
    ...texts,
    group: GROUP,
    react(p) {
      const { phenomena, ...observed } = observe(p);
      const process = processOf(p);
      const result = {
        ...observed,
        phenomena: phenomena.filter(text => text !== false),
        ...{ equation: process.equation, ionic: `${process.net}（${process.note}）`, type: process.type },
        ...{ ionicNet: process.net, ...electrodeTexts(kind, process) },
      };
      return result;
    },
    conclude(rows, p) {
      const { equation, net, shortNote } = processOf(p);
      const text = conclude(p, `共记录 ${rows?.length ?? 0} 组数据`);
      return { text, equation, ionic: `${net}（${shortNote}）`, errors };
    },
    step(_p, _state, dt) {
      if (Number.isFinite(dt)) clock += pace * dt;
      if (clock > LONGEST_CLOCK) clock = 0;
    },
    draw(g, p, { rows }) {
      const { ionicHalf } = electrodeTexts(kind, processOf(p));
      draw(g, p, { rows, clock, electrodes: printed(ionicHalf).replaceAll('e-', 'e⁻').split('；') });
    },
  };
}

/** Room temperature by its name, any other by its figure. */
export const atTemperature = (celsius: number, room: string): string =>
  celsius >= 15 && celsius <= 35 ? room : `${celsius} ℃`;
