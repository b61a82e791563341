/** Bromine water drops into phenol solution. The formula is that of the white precipitate. */
import { grains, precipitate, WHITE_SOLID } from '../../../apparatus/contents';
import { dropper } from '../../../apparatus/dropping';
import { liquid, testTube } from '../../../apparatus/glassware';
import { short } from '../../../numbers';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { phenolInBromineWater } from './model';

const TUBE = { x: 90, y: 136, w: 64, h: 170 };
const BOTTOM = TUBE.y + TUBE.h;
/** of the dropper; it stays above the tube */
const TIP = 120;
const BROMINE = { conc: 'rgba(214,104,24,.95)', dilute: 'rgba(236,170,80,.9)' };

const SEEN = {
  none: {
    verdict: '现象：溶液变浑浊、略带橙黄，看不到白色沉淀',
    name: '变浑浊',
    liquid: 'rgba(235,225,195,.7)',
    solid: WHITE_SOLID,
  },
  white: {
    verdict: '现象：立即出现大量白色沉淀（2,4,6-三溴苯酚）',
    name: '白色沉淀',
    liquid: 'rgba(206,214,218,.6)',
    solid: WHITE_SOLID,
  },
  yellow: {
    verdict: '现象：白色沉淀逐渐转变为黄色沉淀（四溴环己二烯酮）',
    name: '黄色沉淀',
    liquid: 'rgba(240,214,130,.5)',
    solid: '#E2C73C',
  },
};

/** A benzene ring about (x, y); what hangs on its corners is written there. They are numbered clockwise from the top. */
function ring(pen: Pen, [x, y]: Point, r: number, corners: readonly number[]): void {
  const corner = (i: number, reach: number): Point => {
    const angle = (Math.PI / 3) * i - Math.PI / 2;
    return [x + reach * Math.cos(angle), y + reach * Math.sin(angle)];
  };
  pen.path(
    [0, 1, 2, 3, 4, 5].map(i => corner(i, r)),
    { close: true, width: 1.6 },
  );
  pen.circle(x, y, 0.58 * r);
  for (const i of corners) pen.path([corner(i, r), corner(i, r + 10)], { width: 1.6 });
}

function tribromophenol(pen: Pen, x: number, y: number): void {
  const centred = { align: 'center' } as const;
  ring(pen, [x, y], 30, [0, 1, 3, 5]);
  pen.text('OH', x, y - 48, centred);
  pen.text('Br', x + 38, y - 20);
  pen.text('Br', x - 38, y - 20, { align: 'right' });
  pen.text('Br', x, y + 49, centred);
  pen.text('2,4,6-三溴苯酚（白色）', x, y + 74, centred);
}

type Tube = ReturnType<typeof phenolInBromineWater>;

const nameOf = ({ isDilute, drops }: Tube): string =>
  `${isDilute ? '稀溴水' : '浓溴水'} ${short(drops, 0)} 滴`;

function paint(pen: Pen, tube: Tube, t: number): void {
  const { outcome, isDilute, volume } = tube;
  const { name, liquid: color, solid } = SEEN[outcome];
  const surface = BOTTOM - 40 - 14 * volume;
  const bromine = isDilute ? BROMINE.dilute : BROMINE.conc;
  const isClear = outcome === 'none';
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface, color);
    const within = { x: TUBE.x - TUBE.w / 2, y: surface, w: TUBE.w, h: BOTTOM - surface };
    grains(pen, within, isClear ? 30 : 110, outcome === 'yellow' ? solid : '#FFFFFF');
    if (!isClear) precipitate(pen, TUBE, 28, solid);
  });
  dropper(pen, TUBE.x, TIP, bromine);
  const fallen = (0.9 * t + 0.3) % 1;
  pen.circle(TUBE.x, TIP + 6 + fallen ** 2 * (surface - TIP - 8), 3, { fill: bromine, stroke: null });

  const beside = TUBE.x + 42;
  pen.text(nameOf(tube), TUBE.x + 20, TIP - 40);
  pen.text('苯酚稀溶液', beside, surface);
  pen.text(name, beside, BOTTOM - 14, { bold: true });
  if (outcome === 'white') tribromophenol(pen, 296, 130);
}

export function picture({ p, t, equation }: Look): Sheet {
  const tube = phenolInBromineWater(p);
  return {
    title: '苯酚与浓溴水（不需要催化剂）',
    lines: [equation, `${nameOf(tube)} · 苯酚稀溶液 ${short(tube.volume)} mL`],
    apparatus: {
      x: 40,
      y: 14,
      w: tube.outcome === 'white' ? 330 : 200,
      h: 298,
      paint: pen => paint(pen, tube, t),
    },
    notes: [
      ['strong', SEEN[tube.outcome].verdict],
      '羟基使苯环活化 → 常温、无催化剂即可三溴代',
      '对比：苯的溴代需要 FeBr3 催化，且只生成一溴代物',
      '该反应很灵敏，常用于苯酚的定性检验与定量测定',
      tube.isUsual && '溴水用量：2 滴→无沉淀 · 4 滴（稍过量）→大量白色沉淀 · 10 滴→变黄',
      ['warning', '苯酚有毒、有腐蚀性，沾到皮肤上立即用乙醇冲洗'],
    ],
  };
}
