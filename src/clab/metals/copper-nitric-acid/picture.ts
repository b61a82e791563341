/** Concentrated acid fills its tube with red-brown gas; the dilute acid's gas turns so only in the air. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { inside, tube, tubeCavity, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import { bubblesUp, haze, poly } from '../../kit/effects';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { copperInNitricAcid } from './model';

const TUBE = { x: 210, y: 140, w: 110, h: 280 };
const SURFACE = 234;
const BOTTOM = TUBE.y + TUBE.h;
const RED_BROWN = '168,72,40';
const RED_BROWN_INK = 'rgba(150,60,30,1)';

export function drawCopperInNitricAcid(
  g: ChemistryPen,
  p: Conditions,
  { phase }: BenchLiveState<unknown>,
): void {
  const { isConcentrated, mass, temp, isDiluted } = copperInNitricAcid(p);
  const isGreen = isConcentrated && !isDiluted;

  function contents(): void {
    g.liquid(
      TUBE.x - TUBE.w / 2,
      SURFACE,
      TUBE.w,
      TUBE.h,
      isGreen ? 'rgba(70,165,100,.6)' : 'rgba(58,110,206,.5)',
    );
    if (isConcentrated)
      g.rect(TUBE.x - TUBE.w / 2, TUBE.y, TUBE.w, SURFACE - TUBE.y, `rgba(${RED_BROWN},.55)`, true);
    const w = 34 * Math.cbrt(mass) + 8;
    g.rect(TUBE.x - w / 2, BOTTOM - 26, w, 11, 'rgba(184,104,62,1)', true);
    g.rect(TUBE.x - w / 2, BOTTOM - 26, w, 11);
    const band = { x0: TUBE.x - w / 2, x1: TUBE.x + w / 2, top: SURFACE, bottom: BOTTOM - 28 };
    bubblesUp(g, isConcentrated ? 401 : 409, band, isConcentrated ? 26 : 10, phase);
  }

  /** leads the colourless gas into the air */
  function outlet(caption: Caption): void {
    const { x, y } = TUBE;
    poly(
      g,
      [
        [x - 57, y - 12],
        [x + 57, y - 12],
        [x + 53, y + 18],
        [x - 53, y + 18],
      ],
      'rgba(128,100,84,1)',
    );
    for (const d of [-4, 4])
      vessel(
        g,
        [
          [x + d, y + 30],
          [x + d, 110 - d],
          [410 - d, 110 - d],
          [410 - d, 150],
        ].map(([px, py]) => [px!, py!] as const),
        1.4,
      );
    haze(g, [406, 178], 46, RED_BROWN, 0.85);
    caption('遇空气立即变红棕色', 406, 226, { align: 'center', color: RED_BROWN_INK });
    caption('2NO + O₂ = 2NO₂', 406, 246, { align: 'center' });
    caption('无色 NO', x + 66, 190);
  }

  const notes: (Note | false)[] = [
    ['heading', '溶液颜色'],
    isGreen ? '绿色 = Cu²⁺ 的蓝 + 溶在溶液里的 NO₂' : '蓝色 = Cu²⁺ 的水合离子',
    isGreen && '加少量水稀释后变为蓝色（Cu²⁺）',
    isGreen && '3NO2 + H2O = 2HNO3 + NO',
    isConcentrated && isDiluted && '（加水后 NO₂ 与水反应，绿色褪去）',
    ['strong', '都不放出氢气：硝酸是氧化性酸'],
    '浓 → NO₂（红棕色）；稀 → NO（无色）',
    ['warning', 'NO₂ / NO 有毒 → 尾气用 NaOH 吸收'],
  ];
  drawSheet(g, {
    title: `铜与${isConcentrated ? '浓' : '稀'}硝酸的反应`,
    equation: isConcentrated
      ? 'Cu + 4HNO3(浓) = Cu(NO3)2 + 2NO2↑ + 2H2O'
      : '3Cu + 8HNO3(稀) = 3Cu(NO3)2 + 2NO↑ + 4H2O',
    conditions: `铜 ${fx(mass)} g · ${fx(temp, 0)} ℃ · ${isConcentrated ? '反应剧烈' : '反应较慢'}${isDiluted ? ' · 已加水稀释' : ''}`,
    notes: notes.filter(note => note !== false),
    frame: { x: 140, y: 98, w: 350, h: 330 },
    apparatus(caption) {
      inside(g, tubeCavity(TUBE.x, TUBE.y, TUBE.w, TUBE.h), contents);
      tube(g, TUBE.x, TUBE.y, TUBE.w, TUBE.h);
      if (isConcentrated) {
        haze(g, [TUBE.x, TUBE.y - 6], 56, RED_BROWN, 0.5);
        caption('红棕色 NO₂', TUBE.x + 70, 180, { color: RED_BROWN_INK });
        caption('（有刺激性气味）', TUBE.x + 70, 199, { color: RED_BROWN_INK });
      } else outlet(caption);
      caption(isGreen ? '绿色溶液' : '蓝色溶液（Cu²⁺）', TUBE.x + 70, 320);
      caption('铜片', TUBE.x + 70, BOTTOM - 16);
    },
  });
}
