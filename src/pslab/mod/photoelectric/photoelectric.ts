/*
 * Connects the photoelectric model, texts and picture to the bench as one registration. The bench
 * hands over loosely typed parameters, and both measuring and drawing pass them through setupOf
 * first, so the model and the picture receive the same typed setup.
 */
import type { ExperimentSpec, ParamSpec } from '../../../bench/contract';
import type { Params } from '../../../bench/params';
import type { Registration } from '../../kit/experiment';
import { showPicture } from '../../kit/picture';
import { LINES, METALS, measure, type Row, type Setup } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

/**
 * Object.entries gives its keys as text, so a wavelength is turned back into a number to be of the
 * same type as the default 435.8. A material stays the text key of its entry in METALS.
 */
const PARAMS: readonly ParamSpec[] = [
  {
    ...{ key: 'lambda', label: '入射光波长 λ', unit: 'nm', type: 'select', value: 435.8 },
    options: Object.entries(LINES).map(([value, label]) => ({ value: Number(value), label })),
  },
  {
    ...{ key: 'material', label: '阴极材料', type: 'select', value: 'na' },
    options: Object.entries(METALS).map(([value, { name, W }]) => ({
      ...{ value, label: `${name}（W₀ = ${W.toFixed(2)} eV）` },
    })),
  },
  { key: 'intensity', label: '入射光强（相对值）', unit: '%', min: 10, max: 100, step: 5, value: 100 },
  {
    key: 'voltage',
    label: '光电管电压 U（负值即反向偏压）',
    unit: 'V',
    min: -4,
    max: 4,
    step: 0.05,
    value: 0,
  },
];

const setupOf = ({ lambda, material, intensity, voltage }: Params): Setup => ({
  lambda: Number(lambda),
  material: String(material),
  intensity: Number(intensity),
  voltage: Number(voltage),
});

const spec: ExperimentSpec<Params> = {
  ...TEXTS,
  group: '近代物理',
  params: PARAMS,
  measure: (p, { noise }) => measure(setupOf(p), noise),
  conclude: rows => conclude(rows as Row[]),
  // Saving and restoring keeps the picture's changes to the canvas state from reaching whatever is
  // drawn next.
  draw(g, p, { rows, t }) {
    g.c.save();
    showPicture(g, picture(setupOf(p), rows as Row[], t));
    g.c.restore();
  },
};

export const PHOTOELECTRIC: Registration = { id: TEXTS.id, spec };
