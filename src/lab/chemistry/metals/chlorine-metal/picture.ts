/** The hot wire hangs in a covered jar of chlorine; beside it, what water makes of the product. */
import { grains } from '../../../apparatus/contents';
import { haze, sparks } from '../../../apparatus/effects';
import { gasJar, glassPlate, liquid } from '../../../apparatus/glassware';
import { short } from '../../../numbers';
import { COPPER, faded, IRON } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { crucibleTongs } from '../tongs';
import { type Wire, wireInChlorine } from './model';

const JAR = { x: 120, y: 76, w: 184, h: 224 };
const FLOOR = JAR.y + JAR.h;
const RINSED = { x: 320, y: 186, w: 96, h: 114 };

function gas(pen: Pen, { burns, isFull, isIron }: Wire, end: number): void {
  const left = JAR.x - JAR.w / 2;
  const level = isFull ? JAR.y : FLOOR - 0.24 * JAR.h;
  pen.box(left, level, JAR.w, FLOOR - level, { fill: 'rgba(186,206,86,.42)', stroke: null });
  if (!burns) return;
  const [smoke, grain] = isIron ? ['150,86,36', 'rgba(104,56,18,.8)'] : ['206,150,46', 'rgba(150,100,20,.8)'];
  if (isFull) {
    pen.box(left, JAR.y, JAR.w, JAR.h, { fill: `rgba(${smoke},.5)`, stroke: null });
    grains(pen, { x: left, y: JAR.y, w: JAR.w, h: JAR.h }, 300, grain);
  } else {
    haze(pen, [JAR.x, end - 8], 58, smoke, 0.8);
    grains(pen, { x: JAR.x - 40, y: end - 40, w: 80, h: 60 }, 60, grain);
  }
  pen.box(left, FLOOR - 6, JAR.w, 6, { fill: isIron ? '#603E1A' : '#96681F', stroke: null });
}

function paint(pen: Pen, wire: Wire, t: number): void {
  const { burns, isFull, isIron, addsWater, name, tint } = wire;
  const end = JAR.y + (isFull ? 120 : 186);
  gasJar(pen, JAR, () => gas(pen, wire, end));
  glassPlate(pen, JAR);
  pen.line(JAR.x, 34, JAR.x, end, { stroke: isIron ? IRON : COPPER, width: 4 });
  if (burns) {
    haze(pen, [JAR.x, end], 20, '255,190,90', 1);
    pen.line(JAR.x, end - 34, JAR.x, end, { stroke: '#FF8A3C', width: 5 });
    sparks(pen, [JAR.x, end], 24, 10, t, 'rgba(255,232,150,.95)');
  } else pen.line(JAR.x, end - 50, JAR.x, end, { stroke: '#2C2622', width: 5 });
  crucibleTongs(pen, JAR.x, 36);

  const beside = JAR.x + JAR.w / 2 + 10;
  pen.text('玻璃片', JAR.x + 84, JAR.y - 6);
  pen.text(burns ? '棕黄色的烟' : '表面变黑', beside, 134, { bold: true });
  pen.text(`${name}丝`, JAR.x - 10, 50, { align: 'right' });
  pen.text(isFull ? 'Cl2' : '少量 Cl2', JAR.x, FLOOR + 16, { align: 'center' });
  if (!addsWater || !burns) return;
  pen.arrow(beside + 4, 262, RINSED.x - RINSED.w / 2 - 8, 262, faded(0.6));
  gasJar(pen, RINSED, () =>
    liquid(pen, RINSED, FLOOR - 36, isIron ? 'rgba(206,140,40,.7)' : 'rgba(40,150,150,.7)'),
  );
  glassPlate(pen, RINSED);
  pen.text('加少量水振荡', RINSED.x, RINSED.y - 18, { align: 'center' });
  pen.text([`${tint}溶液（${isIron ? 'Fe3+' : 'Cu2+'}）`, `${tint}溶液`], RINSED.x, FLOOR + 16, {
    align: 'center',
    bold: true,
  });
}

const notes = ({ burns, name, isIron, chloride }: Wire): (Note | false)[] => [
  !burns && ['warning', '预热不足：金属丝只表面变黑'],
  burns && `棕黄色的烟 = ${chloride} 固体小颗粒`,
  '黄绿色气体 = 未反应的 Cl2',
  `${name}被氧化成 ${isIron ? '+3' : '+2'} 价（${chloride}）`,
  ['faint', '对比：Fe + 盐酸/硫 → 只到 +2 价'],
  ['strong', 'Cl2 有毒 → 尾气用 NaOH 吸收'],
];

export function picture({ p, rows, t, equation }: Look): Sheet {
  const wire = wireInChlorine(p);
  const { name, temp, burns, isFull, addsWater } = wire;
  return {
    title: `氯气与${name}的反应`,
    lines: [
      equation,
      `金属丝 ${short(temp, 0)} ℃ · ${isFull ? '氯气充满集气瓶' : '氯气少量'}${addsWater ? ' · 反应后加水' : ''}`,
    ],
    apparatus: { x: 16, y: 10, w: addsWater && burns ? 384 : 290, h: 318, paint: pen => paint(pen, wire, t) },
    notes: [...notes(wire), recordNote(rows)],
  };
}
