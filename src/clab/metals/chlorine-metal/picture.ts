/** The wire in the gas jar, and beside it the solution that the product gives with water. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { gasJar, inside, tube, tubeCavity } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import { haze, particles, sparks } from '../../kit/effects';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { wireInChlorine } from './model';

const JAR = { x: 140, y: 186, w: 200, h: 210 };
const FLOOR = JAR.y + JAR.h;
const AXIS = JAR.x + JAR.w / 2;

export function drawWireInChlorine(g: ChemistryPen, p: Conditions, { phase }: BenchLiveState<unknown>): void {
  const { name, chloride, smoke, equation, isIron, temp, burns, isFull, addsWater } = wireInChlorine(p);
  const end = JAR.y + (isFull ? 120 : 172);

  function contents(): void {
    const level = isFull ? JAR.y - 40 : FLOOR - 0.22 * JAR.h;
    g.rect(JAR.x, level, JAR.w, FLOOR - level, `rgba(186,206,86,${isFull ? 0.42 : 0.3})`, true);
    if (!burns) return;
    const [rgb, grain] = isIron
      ? ['168,104,40', 'rgba(110,62,18,.8)']
      : ['196,148,60', 'rgba(146,100,26,.8)'];
    if (isFull) {
      g.rect(JAR.x, JAR.y - 40, JAR.w, JAR.h + 40, `rgba(${rgb},.5)`, true);
      particles(g, 131, [AXIS, JAR.y + 96], [JAR.w * 0.62, JAR.h * 0.62], 260, grain);
    } else {
      // little chlorine burns little metal; it is heavier than air and lies at the bottom
      haze(g, [AXIS, end - 8], 56, rgb);
      particles(g, 131, [AXIS, end - 8], [50, 30], 50, grain);
    }
    g.rect(JAR.x, FLOOR - 7, JAR.w, 7, isIron ? 'rgba(96,62,26,.9)' : 'rgba(150,104,32,.9)', true);
  }

  function wire(caption: Caption): void {
    const metal = isIron ? 'rgba(100,100,106,1)' : 'rgba(186,100,60,1)';
    g.line(AXIS, 122, AXIS, end, metal, 4);
    if (burns) {
      g.line(AXIS, end - 34, AXIS, end, 'rgba(255,150,60,1)', 5);
      g.circle(AXIS, end, 13, 'rgba(255,190,90,.75)', true);
      sparks(g, 141, [AXIS, end], 30, 8, phase, 'rgba(255,226,140,.95)', 7);
    } else g.line(AXIS, end - 50, AXIS, end, 'rgba(44,38,34,1)', 4.5);
    g.line(AXIS - 4, 122, AXIS + 58, 108, faded(0.85), 3);
    g.line(AXIS - 4, 126, AXIS + 58, 120, faded(0.85), 3);
    caption('坩埚钳', AXIS + 66, 118);
  }

  function solution(caption: Caption): void {
    const [x, y, w, h] = [450, 244, 52, 128];
    inside(g, tubeCavity(x, y, w, h), () =>
      g.liquid(x - w, y + 58, 2 * w, h, isIron ? 'rgba(206,150,50,.65)' : 'rgba(60,150,150,.55)'),
    );
    tube(g, x, y, w, h);
    g.arrow(JAR.x + JAR.w + 12, 330, x - w / 2 - 12, 330, faded(0.5));
    caption('反应后加水', x, y - 14, { align: 'center' });
    caption(isIron ? '棕黄色 Fe³⁺' : '蓝绿色 Cu²⁺', x, y + h + 22, { align: 'center' });
  }

  const notes: (Note | false)[] = [
    ['heading', '现象 → 结论'],
    burns && `${smoke}的烟 = ${chloride} 固体小颗粒`,
    '黄绿色气体 = 未反应的 Cl₂',
    isIron ? '铁被氧化成 +3 价（FeCl₃）' : '铜被氧化成 +2 价（CuCl₂）',
    ['faint', '对比：Fe + 盐酸/硫 → 只到 +2 价'],
    !burns && ['warning', '预热不足：金属丝只表面变黑'],
    ['strong', 'Cl₂ 有毒 → 尾气用 NaOH 吸收'],
  ];
  drawSheet(g, {
    title: `氯气与${name}的反应`,
    equation,
    conditions: `金属丝 ${fx(temp, 0)} ℃ · ${isFull ? '氯气充满集气瓶' : '氯气少量'}${addsWater ? ' · 反应后加水' : ''}`,
    notes: notes.filter(note => note !== false),
    frame: { x: 120, y: 100, w: 400, h: 304 },
    apparatus(caption) {
      gasJar(g, JAR, contents);
      wire(caption);
      if (burns && addsWater) solution(caption);
    },
  });
}
