/** One tube: what the silver ions precipitate, and whether acid dissolves it. */
import { bubbles, grains, precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { figures, percent } from '../../../numbers';
import { BROWN, GREEN, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { DROP } from '../../solutions';
import { type SilverModel, silverModel } from './model';

const TUBE = { x: 140, y: 10, w: 74, h: 240 };
const [LEFT, BOTTOM] = [TUBE.x - TUBE.w / 2, TUBE.y + TUBE.h];

function paint(pen: Pen, m: SilverModel): void {
  const surface = surfaceOf(TUBE, levelOf(m.volume + m.acidDrops * DROP));
  const depth = BOTTOM - surface;
  // the bottom is round; even the thickest leaves some liquid above it
  const heap = 4 * Math.sqrt(m.mLeft);
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface);
    const within = { x: LEFT, y: surface, w: TUBE.w, h: depth };
    if (m.dissolved) bubbles(pen, within, 10 + 30 * m.nPre, 0);
    else if (m.mLeft > 0) grains(pen, within, 80 + 4 * m.turbidity, '#FFFFFF');
    precipitate(pen, TUBE, heap);
  });
  const besides = TUBE.x + 48;
  if (m.dissolved) pen.text('↑ CO2 气泡', besides, BOTTOM - depth / 2, { bold: true, color: GREEN });
  else if (m.hasSolid && m.isCloudy) pen.text('白色浑浊', besides, BOTTOM - 0.4 * depth, { bold: true });
  else if (m.hasSolid) pen.text('白色沉淀', besides, BOTTOM - heap / 2, { bold: true });
  pen.text('反应液', besides, surface + 4, { color: GREY });
}

function verdict({ isChloride, isAcidified, dissolved }: SilverModel): Note {
  if (isChloride && isAcidified) return ['good', '结论提示：白色沉淀不溶于稀硝酸 → 含 Cl-'];
  return [
    'warning',
    dissolved ? '结论提示：沉淀溶于稀硝酸并放 CO2 → 不是 Cl-' : '结论提示：还没加稀硝酸，无法区分',
  ];
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = silverModel(p);
  const before = m.dissolved ? '加酸前' : '';
  return {
    title: '氯离子的检验：AgNO3 + NaCl',
    lines: [
      ionic,
      `试液：${m.isChloride ? 'NaCl' : 'Na2CO3（干扰）'} · ${m.isAcidified ? `已加稀硝酸 ${m.acidDrops} 滴` : '未加稀硝酸'}`,
    ],
    apparatus: { x: 40, y: 0, w: 220, h: 256, paint: pen => paint(pen, m) },
    readings: [
      [`${before}沉淀完全度`, percent(m.complete), m.isComplete ? GREEN : RED],
      [`${before}沉淀质量 m`, `${figures(m.mPre, 3)} mg`, BROWN],
      ['生成沉淀 n', `${figures(m.nPre, 3)} mmol`, BROWN],
      ['加入 n(Ag+)', `${figures(m.nAg, 3)} mmol`],
      [`试液 n(${m.isChloride ? 'Cl-' : 'CO32-'})`, `${figures(m.nX, 3)} mmol`],
      [`${before || '反应后'} c(Ag+)`, `${figures(m.cAgLeft, 2)} mol/L`],
    ],
    notes: [
      verdict(m),
      recordNote(rows, [
        ['nPre', 'n沉淀/mmol'],
        ['mPre', 'm/mg'],
        ['complete', '完全度/%'],
        ['turb', '浊度'],
      ]),
    ],
  };
}
