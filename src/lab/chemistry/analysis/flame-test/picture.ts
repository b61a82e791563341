/** A wire in the outer flame; flame, cobalt glass and eye stand on one line. */
import { flame } from '../../../apparatus/effects';
import { beaker, liquid } from '../../../apparatus/glassware';
import { spiritLamp } from '../../../apparatus/heating';
import { short } from '../../../numbers';
import { GREEN, INK, IRON, RED, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { mixed, type Tint } from '../../../picture/tints';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type FlameModel, flameModel, type MetalKey, type Strength } from './model';

const TABLE = 268;
const LAMP = { x: 196, y: TABLE - 44 };
const ACID = { x: 48, y: 212, w: 56, h: 56 };
const SAMPLE = { ...ACID, x: 120 };
const GLASS_X = 292;
const EYE_X = 376;

/** of copper chloride solution, the only one with a colour */
const BLUE_GREEN = 'rgba(86,186,190,.6)';

const SHADES: Readonly<Record<MetalKey, Tint>> = {
  na: [250, 200, 20],
  k: [150, 100, 222],
  ca: [200, 72, 38],
  cu: [42, 168, 88],
  li: [200, 24, 96],
  sr: [232, 30, 84],
  ba: [160, 200, 40],
};
/** opacity of the metal's colour */
const DEPTHS: Readonly<Record<Strength, number>> = { vivid: 1, pale: 0.8, faint: 0.55 };

/** It looks to the left. */
function eye(pen: Pen, x: number, y: number): void {
  const { c } = pen;
  pen.shape(
    () => {
      c.moveTo(x + 30, y);
      c.quadraticCurveTo(x + 12, y - 20, x - 6, y - 3);
      c.quadraticCurveTo(x - 8, y, x - 6, y + 3);
      c.quadraticCurveTo(x + 12, y + 20, x + 30, y);
    },
    { fill: WHITE },
  );
  pen.circle(x + 1, y, 6, { fill: '#5B4636' });
  pen.solid(x - 8, y - 14, 40, 28);
}

function paint(pen: Pen, m: FlameModel): void {
  const { key, metal, wick, yellow, isClean, isCobalt, strength } = m;
  const height = 78 + 4 * wick;
  const wire = LAMP.y - 0.5 * height;
  const line = LAMP.y - 0.66 * height;
  const shade = mixed(SHADES[key], SHADES.na, yellow);
  const [own, looked] = [shade, isCobalt ? SHADES[key] : shade].map(
    rgb => `rgba(${rgb},${DEPTHS[strength]})`,
  );

  spiritLamp(pen, LAMP.x, LAMP.y, 0);
  const colors = pen.c.createLinearGradient(0, LAMP.y, 0, LAMP.y - height);
  colors.addColorStop(0, 'rgba(236,152,48,.88)');
  colors.addColorStop(0.38, 'rgba(240,170,70,.88)');
  colors.addColorStop(0.52, own);
  colors.addColorStop(1, own);
  flame(pen, LAMP.x, LAMP.y, height, colors);

  pen.line(LAMP.x - 92, wire - 24, LAMP.x - 2, wire, { stroke: IRON, width: 1.8 });
  pen.circle(LAMP.x, wire, 3, { stroke: IRON, width: 1.8 });
  pen.line(LAMP.x - 164, wire - 43.2, LAMP.x - 90, wire - 23.5, { width: 7 });
  pen.line(LAMP.x - 164, wire - 43.2, LAMP.x - 90, wire - 23.5, { stroke: '#EEF4F6', width: 4.4 });

  const from = LAMP.x + 0.28 * height;
  const sight = { width: 2.4, dash: [7, 5] };
  if (isCobalt) {
    pen.line(from, line, GLASS_X - 4, line, { ...sight, stroke: own });
    pen.box(GLASS_X, line - 36, 12, 72, { fill: 'rgba(43,58,170,.8)' }, 2);
    pen.solid(GLASS_X, line - 36, 12, 72);
  }
  pen.line(isCobalt ? GLASS_X + 16 : from, line, EYE_X - 12, line, { ...sight, stroke: looked });
  eye(pen, EYE_X, line);

  beaker(pen, ACID, () => liquid(pen, ACID, 232));
  beaker(pen, SAMPLE, () => liquid(pen, SAMPLE, 232, key === 'cu' ? BLUE_GREEN : undefined));

  const centred = { align: 'center' } as const;
  pen.text('铂丝', LAMP.x - 66, wire - 2, centred);
  pen.text('酒精灯', LAMP.x, TABLE + 14, centred);
  pen.text('稀盐酸', ACID.x, TABLE + 14, { ...centred, color: isClean ? INK : RED });
  pen.text([`${metal.salt} 溶液`, '试样'], SAMPLE.x, TABLE + 14, centred);
  if (isCobalt) pen.text('蓝色钴玻璃', GLASS_X + 6, line + 50, centred);
  pen.text('眼睛', EYE_X + 12, line + 26, centred);
}

function wayOf({ isPotassium, isCobalt }: FlameModel): string {
  if (isCobalt) return '透过蓝色钴玻璃观察';
  return isPotassium ? '直接观察' : '直接观察（只有钾才透过蓝色钴玻璃）';
}

/** What the sodium left on the wire does to the colour. */
function effectOfSodium({ isClean, isPotassium }: FlameModel): string {
  if (isClean) return '可忽略';
  return isPotassium ? '严重：紫色被掩盖' : '严重';
}

export function picture({ p, rows }: Look): Sheet {
  const m = flameModel(p);
  const { metal, conc, isClean, seen, bright, duration } = m;
  return {
    title: '焰色反应 · 观察金属元素的特征焰色',
    lines: [`${metal.salt} 溶液 ${short(conc)} mol/L · ${wayOf(m)} · 稀盐酸（${isClean ? '已' : '未'}洗涤）`],
    apparatus: { x: 16, y: 84, w: 400, h: 206, paint: pen => paint(pen, m) },
    readings: [
      ['实际看到', seen, m.proof === 'sure' ? GREEN : RED],
      ['特征焰色', metal.color],
      ['火焰本征亮度', `${short(bright, 1)} %（洗净铂丝时）`],
      ['焰色持续时间', `${short(duration, 1)} s`],
      ['残留钠干扰指数', `${short(m.sodium, 1)}（${effectOfSodium(m)}）`],
    ],
    notes: [
      !isClean && ['warning', '铂丝没有洗净，残留的钠盐发出黄光'],
      '焰色试验是物理变化，没有新物质生成',
      recordNote(rows, [
        ['bright', '亮度'],
        ['dur', '持续'],
        ['color', '看到'],
      ]),
    ],
  };
}
