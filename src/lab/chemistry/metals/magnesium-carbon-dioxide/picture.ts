/** The burning ribbon in the jar, with what settles on its wall and on the sand. */
import { glare, haze, sparks } from '../../../apparatus/effects';
import { gasJar } from '../../../apparatus/glassware';
import { clamp, short } from '../../../numbers';
import { BLUE, faded, GREY, STEEL, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import { seeded } from '../../../random';
import { SAND } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { crucibleTongs } from '../tongs';
import { burningMagnesium } from './model';

const JAR = { x: 130, y: 76, w: 200, h: 236 };
const FLOOR = JAR.y + JAR.h;
/** depth of the sand that keeps the jar from cracking */
const BED = 9;

type Burning = ReturnType<typeof burningMagnesium>;

/** Specks on the wall, thickest at its sides where one looks along it. */
function onWall(pen: Pen, seed: number, count: number, size: number, fill: string): void {
  const next = seeded(seed);
  for (let i = 0; i < count; i++) {
    const x = JAR.x - Math.cos(Math.PI * next()) * (JAR.w / 2 - 4);
    const y = JAR.y + 50 + (JAR.h - 80) * next();
    pen.circle(x, y, size * (0.7 + 0.6 * next()), { fill, stroke: null });
  }
}

function contents(pen: Pen, { isCarbonDioxide, isDry, oxide, carbon }: Burning): void {
  const left = JAR.x - JAR.w / 2;
  const powder = clamp(6 * oxide, 4, 26);
  pen.box(left, JAR.y, JAR.w, JAR.h, { fill: 'rgba(90,110,135,.2)', stroke: null });
  pen.box(left, FLOOR - BED, JAR.w, BED, { fill: SAND, stroke: null });
  pen.box(left, FLOOR - BED - powder, JAR.w, powder, { fill: WHITE, stroke: faded(0.4), width: 1 });
  if (isCarbonDioxide) onWall(pen, 223, clamp(300 * carbon, 16, 130), 2.4, '#221E1A');
  else onWall(pen, 227, 26, 2.2, '#C6CE5C');
  if (!isDry) onWall(pen, 229, 20, 3, 'rgba(150,196,236,.95)');
}

function paint(pen: Pen, burning: Burning, t: number): void {
  const { isCarbonDioxide, isDry } = burning;
  const end = JAR.y + 108;
  gasJar(pen, JAR, () => contents(pen, burning));
  haze(pen, [JAR.x, end], 78, '255,250,226', 1);
  pen.line(JAR.x, 34, JAR.x, end, { stroke: STEEL, width: 5 });
  glare(pen, [JAR.x, end], 12, 46, t);
  pen.circle(JAR.x, end, 10, { fill: WHITE, stroke: null });
  sparks(pen, [JAR.x, end], 44, 18, t);
  crucibleTongs(pen, JAR.x, 36);

  const beside = JAR.x + JAR.w / 2 + 10;
  pen.text('镁条', JAR.x - 10, 50, { align: 'right' });
  pen.text(isCarbonDioxide ? 'CO2（无色）' : '空气', beside, 130, { color: GREY });
  pen.text(
    isCarbonDioxide ? ['瓶壁：黑色固体（碳）', '黑色的碳'] : ['少量黄绿色 Mg3N2', 'Mg3N2'],
    beside,
    200,
    { bold: true },
  );
  if (!isDry) pen.text(['瓶壁有水珠（未干燥）', '瓶壁有水珠'], beside, 236, { color: BLUE });
  pen.text(isCarbonDioxide ? ['瓶底：白色粉末（MgO）', '白色 MgO'] : '白色 MgO', beside, FLOOR - 26, {
    bold: true,
  });
  pen.text('细沙', beside, FLOOR - 4, { color: GREY });
}

const notes = ({ isCarbonDioxide, isDry }: Burning): (Note | false)[] => [
  !isCarbonDioxide && '白色 MgO（主要）+ 少量黄绿色 Mg3N2',
  !isCarbonDioxide && '没有黑色固体（空气中没有足够的 CO2）',
  ['warning', '结论：CO2 不能扑灭镁火灾'],
  '反常识在哪里？CO2 一般不支持燃烧，但镁能在其中继续燃烧',
  '燃烧不一定需要氧气参加',
  isCarbonDioxide && '黑色固体是碳（CO2 中的碳被还原）',
  '活泼金属着火用干燥沙土覆盖',
  !isDry && ['warning', '瓶壁有水珠（未干燥）→ 干扰观察、有爆裂危险'],
  '安全：不可直视镁燃烧的强光',
];

export function picture({ p, rows, t, equation }: Look): Sheet {
  const burning = burningMagnesium(p);
  const { isCarbonDioxide, mass, volume, oxide, carbon } = burning;
  return {
    title: `镁在${isCarbonDioxide ? '二氧化碳' : '空气'}中燃烧`,
    lines: [
      `${equation}${isCarbonDioxide ? '' : '（对比）'}`,
      `镁条 ${short(mass)} g · 瓶内 ${short(volume, 1)} L ${isCarbonDioxide ? 'CO2' : '空气'}`,
    ],
    apparatus: { x: 16, y: 10, w: 340, h: 310, paint: pen => paint(pen, burning, t) },
    readings: [['MgO', `${short(oxide)} g`], isCarbonDioxide && ['C', `${short(carbon)} g`]],
    notes: [...notes(burning), recordNote(rows)],
  };
}
