import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { PITCH, type Sample, tubeRow } from '../../kit/tubes';
import { sulfurDioxide } from './model';
import { observed } from './reagents';

/** A colour that pales as far as the change has gone. */
const paling = (rgb: string, degree: number): string =>
  `rgba(${rgb},${(0.08 + 0.7 * (1 - degree / 100)).toFixed(2)})`;

export function drawSulfurDioxide(g: ChemistryPen, p: Conditions): void {
  const gas = sulfurDioxide(p);
  const { reagent, text } = observed(gas);
  const { fade, redox, sulfur, litmus, conc, time } = gas;
  const how = (degree: number, done: string) => (degree > 70 ? done : degree > 25 ? `渐渐${done}` : '刚开始');
  const tubes: Sample[] = [
    { label: '品红', result: how(fade, '褪色'), liquid: paling('206,54,120', fade) },
    { label: '酸性 KMnO₄', result: how(redox, '褪色'), liquid: paling('150,40,140', redox) },
    {
      label: 'H₂S 溶液',
      result: how(sulfur, '变浑浊'),
      liquid: `rgba(226,214,120,${(0.1 + sulfur / 130).toFixed(2)})`,
      ...(sulfur > 50 && { solid: 'rgba(232,212,90,.9)' }),
    },
    {
      label: '紫色石蕊',
      result: litmus > 25 ? '变红' : '几乎不变',
      liquid: litmus > 25 ? 'rgba(214,80,96,.7)' : 'rgba(120,90,180,.6)',
    },
  ];
  drawSheet(g, {
    title: '二氧化硫的性质',
    equation: reagent.equation.startsWith('无') ? `${reagent.name}：${reagent.property}` : reagent.equation,
    conditions: `SO₂ ${fx(conc)} mol/L · 通气 ${fx(time, 0)} s`,
    notes: [
      ['heading', `${reagent.name}：${text}`],
      ['strong', `体现 SO₂ 的${reagent.property}`],
      reagent.why,
      ['warning', 'SO₂ 有毒，尾气用 NaOH 溶液吸收'],
    ],
    frame: { x: 20, y: 60, w: 4 * PITCH, h: 270 },
    apparatus: caption => tubeRow(g, caption, 20 + PITCH / 2, 94, tubes),
  });
}
