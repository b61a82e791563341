/** Badges for what the player has seen happen, in a small panel beside the stage. */
import { element } from '../kit/element';

const BADGES: Readonly<Record<string, string>> = {
  formula: '成式',
  transform: '变换',
  collide: '碰撞·Σp 守恒',
  'short-circuit': '短路',
  'open-circuit': '断路',
  'cap-charged': '充满',
  induction: '感应',
  heat: '升温',
  'phase-change': '相变',
  'thermal-balance': '热平衡',
  gas: '气态',
  impulse: '冲量',
  buoy: '浮沉',
  pressure: '压强',
  photoescape: '逸出',
  breakdown: '击穿',
  wave: '光波',
  photon: '光子',
  current: '电流',
  power: '功率',
  force: '力',
};

/** A column this wide left of the stage has room for the panel. */
const COLUMN = 140;

export type Achievements = ReturnType<typeof createAchievements>;

export function createAchievements() {
  const counts = new Map<string, number>();
  const panel = element('div', 'ps-achv');
  const row = element('div', 'ps-achv-row');
  panel.hidden = true;
  panel.append(element('div', 'ps-achv-title', '成就'), row);
  document.body.append(panel); // the stage would cut it off

  function badge([type, count]: [string, number]): HTMLElement {
    const made = element('span', 'ps-achv-b', BADGES[type]);
    made.dataset.ev = type;
    if (count > 1) made.append(' ', element('b', '', `×${count}`));
    return made;
  }

  return {
    count(type: string): void {
      if (!BADGES[type]) return;
      counts.set(type, (counts.get(type) ?? 0) + 1);
      row.replaceChildren(...[...counts].map(badge));
      panel.hidden = false;
    },
    place({ left, top }: { left: number; top: number }): void {
      const beside = left >= COLUMN;
      panel.style.left = `${beside ? 6 : left + 10}px`;
      panel.style.top = `${beside ? top + 6 : top + 46}px`;
      panel.style.maxWidth = beside ? `${left - 12}px` : '';
    },
    remove: () => panel.remove(),
  };
}
