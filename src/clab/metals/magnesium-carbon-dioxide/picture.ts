/** The burning ribbon in the jar, with what settles on its wall and floor. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { gasJar } from '../../kit/apparatus';
import { type Conditions, clamp } from '../../kit/conditions';
import { sparks, star } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { burningMagnesium } from './model';

const JAR = { x: 150, y: 170, w: 210, h: 226 };
const AXIS = JAR.x + JAR.w / 2;
/** on the sand that keeps the jar from cracking */
const FLOOR = JAR.y + JAR.h - 8;

export function drawBurningMagnesium(
  g: ChemistryPen,
  p: Conditions,
  { phase }: BenchLiveState<unknown>,
): void {
  const { mass, volume, isCarbonDioxide, isDry, oxide, carbon } = burningMagnesium(p);

  /** specks on the wall, thickest at its sides where one looks along it */
  function onWall(seed: number, count: number, size: number, color: string): void {
    const next = seeded(seed);
    for (let i = 0; i < count; i++) {
      const [across, y] = [next(), JAR.y + 10 + (JAR.h - 30) * next()];
      const x = AXIS - Math.cos(Math.PI * across) * (JAR.w / 2 - 4);
      g.circle(x, y, size * (0.7 + 0.6 * next()), color, true);
    }
  }

  function contents(): void {
    if (isCarbonDioxide) g.rect(JAR.x, JAR.y - 40, JAR.w, JAR.h + 40, 'rgba(120,150,170,.14)', true);
    g.rect(JAR.x, FLOOR, JAR.w, 8, 'rgba(214,194,146,1)', true);
    const powder = clamp(6 * oxide, 3, 26);
    g.rect(JAR.x, FLOOR - powder, JAR.w, powder, 'rgba(255,255,255,1)', true);
    g.line(JAR.x, FLOOR - powder, JAR.x + JAR.w, FLOOR - powder, faded(0.25));
    if (isCarbonDioxide) onWall(223, Math.round(clamp(240 * carbon, 12, 120)), 2.4, 'rgba(34,30,26,.9)');
    else onWall(227, 24, 2.2, 'rgba(186,196,84,.95)');
    if (!isDry) onWall(229, 18, 3, 'rgba(90,140,190,.75)');
  }

  const notes: (Note | false)[] = [
    ['heading', '反常识在哪里？'],
    '· CO₂ 一般不支持燃烧，但镁能在其中继续燃烧',
    '· 燃烧不一定需要氧气参加',
    '· 黑色固体是碳（CO₂ 中的碳被还原）',
    isCarbonDioxide
      ? `· MgO 约 ${fx(oxide)} g，C 约 ${fx(carbon)} g`
      : `· 空气中：MgO 约 ${fx(oxide)} g，没有碳`,
    !isDry && ['warning', '瓶壁有水珠（未干燥）→ 干扰观察、有爆裂危险'],
    ['strong', '结论：CO₂ 不能扑灭镁火灾'],
    '活泼金属着火用干燥沙土覆盖',
    ['warning', '安全：不可直视镁燃烧的强光'],
  ];
  drawSheet(g, {
    title: `镁在${isCarbonDioxide ? '二氧化碳' : '空气'}中燃烧`,
    equation: isCarbonDioxide ? '2Mg + CO2 = 2MgO + C（点燃）' : '2Mg + O2 = 2MgO（点燃，对比）',
    conditions: `镁条 ${fx(mass)} g · 瓶内 ${fx(volume, 1)} L ${isCarbonDioxide ? 'CO₂' : '空气'}`,
    notes: notes.filter(note => note !== false),
    frame: { x: 134, y: 94, w: 396, h: 312 },
    apparatus(caption) {
      gasJar(g, JAR, contents);
      const end = JAR.y + 96;
      g.line(AXIS, 114, AXIS, end, 'rgba(150,152,160,1)', 4);
      g.line(AXIS - 4, 114, AXIS + 58, 100, faded(0.85), 3);
      g.line(AXIS - 4, 118, AXIS + 58, 112, faded(0.85), 3);
      star(g, [AXIS, end], 30, 62, 16, 'rgba(255,236,160,.5)', phase);
      star(g, [AXIS, end], 15, 46, 16, 'rgba(255,255,250,1)', phase);
      sparks(g, 211, [AXIS, end], 56, 20, phase, 'rgba(250,196,80,.95)', 10);

      const x = JAR.x + JAR.w + 12;
      caption('坩埚钳', AXIS + 66, 110);
      caption(isCarbonDioxide ? 'CO₂（无色）' : '空气', x, 196, { color: faded(0.65) });
      caption(isCarbonDioxide ? '瓶壁：黑色的碳' : '少量黄绿色 Mg₃N₂', x, 270);
      if (!isDry) caption('瓶壁有水珠', x, 310, { color: 'rgba(50,100,160,1)' });
      caption('瓶底：白色 MgO', x, FLOOR - 4);
    },
  });
}
