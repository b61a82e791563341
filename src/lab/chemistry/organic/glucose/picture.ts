/** What glucose makes of silver-ammonia solution, or of fresh copper hydroxide, in a water bath. */
import { bubbles, grains, precipitate } from '../../../apparatus/contents';
import { liquid, surfaceOf } from '../../../apparatus/glassware';
import { clamp, short } from '../../../numbers';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { TUBE, TUBE_BOTTOM, tubeInBath } from '../../bathed-tube';
import { BRICK_RED, COPPER_HYDROXIDE } from '../../colours';
import type { Look } from '../../lesson';
import { glucoseReducing, type Tube } from './model';

const SURFACE = surfaceOf(TUBE, 0.36);
const LEFT = TUBE.x - TUBE.w / 2;
const DEPTH = TUBE_BOTTOM - SURFACE;

/** Where the solution wets the glass, bright down the middle of each wall. Too much ammonia leaves patches. */
function mirror(pen: Pen, { isPlenty, outcome }: Tube): void {
  const opacity = isPlenty ? 0.92 : 0.75;
  const shine = pen.c.createLinearGradient(LEFT, 0, LEFT + TUBE.w, 0);
  const tones = [120, 236, 176, 206, 250, 150, 110];
  tones.forEach((tone, i) => {
    shine.addColorStop(i / (tones.length - 1), `rgba(${tone},${tone + 3},${tone + 5},${opacity})`);
  });
  const [patches, share] = outcome === 'patches' ? [[0.1, 0.62], 0.28] : [[0], 1];
  for (const from of patches)
    pen.box(LEFT, SURFACE + from * DEPTH, TUBE.w, share * DEPTH, { fill: shine, stroke: null });
}

function silverTube(pen: Pen, tube: Tube): void {
  const { outcome } = tube;
  const isPowder = outcome === 'powder';
  liquid(pen, TUBE, SURFACE, isPowder ? 'rgba(120,116,112,.5)' : 'rgba(214,222,230,.6)');
  if (isPowder) {
    grains(pen, { x: LEFT, y: SURFACE, w: TUBE.w, h: DEPTH }, 110, '#222');
    precipitate(pen, TUBE, 12, '#2A2826');
  } else if (outcome !== 'dull') mirror(pen, tube);
}

function copperTube(pen: Pen, { outcome, made, isBoiling }: Tube, t: number): void {
  /** of the precipitate that is copper(I) oxide */
  const share = outcome === 'brickRed' ? clamp(made / 0.8, 0.4, 1) : 0.1;
  liquid(pen, TUBE, SURFACE, `rgba(110,164,224,${0.15 + 0.35 * (1 - share)})`);
  if (isBoiling) bubbles(pen, { x: LEFT + 6, y: SURFACE + 3, w: TUBE.w - 12, h: DEPTH - 30 }, 8, t);
  precipitate(pen, TUBE, 34, outcome === 'black' ? '#2C2622' : COPPER_HYDROXIDE, { color: BRICK_RED, share });
}

const OUTCOMES = {
  mirror: { name: '银镜', verdict: '管壁附着光亮银镜' },
  patches: { name: '银镜', verdict: '银镜不均匀：氨水过量' },
  powder: { name: '黑色银粉', verdict: '加热过猛 → 黑色银粉（不是银镜）' },
  dull: { name: '管壁发暗', verdict: '还没有银镜' },
  brickRed: { name: '砖红色 Cu2O', verdict: '蓝色絮状沉淀 → 砖红色 Cu2O 沉淀' },
  black: { name: '黑色 CuO', verdict: '碱不足 → 出现黑色 CuO，砖红色看不清' },
};

function paint(pen: Pen, tube: Tube, t: number): void {
  const { isSilver, bath, outcome } = tube;
  tubeInBath(pen, bath, t, () => (isSilver ? silverTube(pen, tube) : copperTube(pen, tube, t)));
  pen.text(isSilver ? '银氨溶液 + 葡萄糖' : '新制 Cu(OH)2 + 葡萄糖', TUBE.x, TUBE.y - 16, {
    align: 'center',
  });
  const beside = 226;
  const height = isSilver ? SURFACE + 14 : TUBE_BOTTOM - 16;
  pen.line(TUBE.x + 16, height, beside - 4, height, { width: 1 });
  pen.text(OUTCOMES[outcome].name, beside, height, { bold: true });
  pen.text('水浴', beside, isSilver ? 222 : 168);
}

export function picture({ p, t, equation }: Look): Sheet {
  const tube = glucoseReducing(p);
  const { isSilver, isPoor, conc, bath, time, outcome } = tube;
  return {
    title: isSilver ? '葡萄糖的银镜反应' : '葡萄糖与新制 Cu(OH)2 的反应',
    lines: [equation, `葡萄糖 ${short(conc, 0)}% · 水浴 ${short(bath, 0)} ℃ · ${short(time, 0)} min`],
    apparatus: { x: 14, y: 22, w: 304, h: 302, paint: pen => paint(pen, tube, t) },
    notes: [
      ['strong', OUTCOMES[outcome].verdict],
      '葡萄糖的还原性（含醛基）',
      !isPoor &&
        (isSilver
          ? '银氨溶液（现配现用）：滴加氨水到沉淀恰好溶解'
          : '新制 Cu(OH)2（NaOH 中滴少量 CuSO4，碱过量）'),
      ['warning', isSilver ? '水浴加热，不能直接加热，不要振荡' : '必须在碱性条件下加热'],
    ],
  };
}
