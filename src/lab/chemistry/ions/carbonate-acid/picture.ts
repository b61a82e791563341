/** The gas from the reaction is led into limewater. */
import { bubbles, grains, precipitate } from '../../../apparatus/contents';
import { stopper } from '../../../apparatus/fittings';
import { levelOf, liquid, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { clamp, figures } from '../../../numbers';
import { AMBER, GREEN } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type CarbonateModel, carbonateModel, type Stage } from './model';

const TUBE = { x: 140, y: 44, w: 68, h: 216 };
const LIMEWATER = { x: 264, y: 80, w: 60, h: 180 };
const PIPE_END = 210;

function paint(pen: Pen, { volume, nCO2, hasGas, vigour }: CarbonateModel): void {
  const [surface, limewater] = [surfaceOf(TUBE, levelOf(volume)), surfaceOf(LIMEWATER, 0.55)];
  /** 0 … 1 */
  const cloudiness = hasGas ? clamp(0.25 + 8 * nCO2, 0.25, 0.95) : 0;
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface);
    const count = clamp(6 + 3 * vigour, 6, 34);
    if (hasGas) bubbles(pen, { x: 110, y: surface + 4, w: 60, h: 250 - surface }, count, 0);
  });
  testTube(pen, LIMEWATER, () => {
    liquid(pen, LIMEWATER, limewater);
    grains(pen, { x: 234, y: limewater, w: 60, h: 99 }, 260 * cloudiness, '#FFFFFF');
    precipitate(pen, LIMEWATER, 20 * cloudiness);
  });
  tubing(pen, [
    [TUBE.x, 66],
    [TUBE.x, 14],
    [LIMEWATER.x, 14],
    [LIMEWATER.x, PIPE_END],
  ]);
  stopper(pen, TUBE.x, TUBE.y, TUBE.w);
  if (hasGas) bubbles(pen, { x: 252, y: limewater + 4, w: 24, h: PIPE_END - limewater }, 6, 0);

  const [besides, left] = [LIMEWATER.x + 40, TUBE.x - 44];
  const seen = { bold: true, align: 'right', color: hasGas ? GREEN : AMBER } as const;
  pen.text(hasGas ? 'CO2 ↑' : '无气泡', left, surface + 24, seen);
  pen.text('澄清石灰水', besides, limewater + 20);
  pen.text(hasGas ? '变浑浊' : '仍澄清', besides, limewater + 40, { bold: true });
  pen.text('导管', LIMEWATER.x + 10, 20);
}

const STAGES: Readonly<Record<Stage, string>> = {
  direct: '一步生成 CO2',
  first: '第一步（HCO3-）',
  second: '第二步（放 CO2）',
};

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = carbonateModel(p);
  const { isIntoAcid, nCO2, hasGas, stage } = m;
  return {
    title: 'Na2CO3 + 盐酸：气泡与 CO2 的检验',
    lines: [
      ionic,
      `${isIntoAcid ? 'Na2CO3 → 盐酸' : '盐酸 → Na2CO3'} · ${m.temperature} ℃ · ${hasGas ? '正在冒气泡' : '暂无气泡'}`,
    ],
    apparatus: { x: 30, y: 0, w: 350, h: 266, paint: pen => paint(pen, m) },
    readings: [
      ['反应阶段', STAGES[stage]],
      ['生成 CO2', `${figures(nCO2, 3)} mmol`, hasGas ? GREEN : undefined],
      ['CO2 体积（25 ℃）', `${figures(m.gasVolume, 3)} mL`],
      [isIntoAcid ? '滴入 Na2CO3' : 'n(Na2CO3)', `${figures(m.nCarbonate, 3)} mmol`],
      [isIntoAcid ? '管中盐酸' : '滴入盐酸', `${figures(m.nAcid, 3)} mmol`],
      ['开始冒泡的滴数', isIntoAcid ? '第 1 滴' : `约第 ${m.turningDrop} 滴`],
    ],
    notes: [
      !hasGas && '（先生成 NaHCO3）',
      recordNote(rows),
      ['faint', '纯定性反应：没有量化列，画面靠气泡、石灰水浑浊与观察记录变化'],
    ],
  };
}
