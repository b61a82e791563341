/** How the chemistry bench speaks. */
import type { BenchTexts } from '../view/bench';

export const TEXTS: BenchTexts = {
  title: '🧪 化学实验台',
  name: '化学实验台',
  list: '反应列表',
  listEmpty: '还没有登记反应（反应由各分组文件登记）',
  infoEmpty: '左栏点一个反应，这里显示目的 / 原理 / 器材 / 步骤。',
  pick: '从左侧选择一个反应开始',
  principle: '反应原理',
  params: '反应条件',
  noParams: '该反应没有可调条件',
  stageHint: '从左侧选一个反应：调条件 → 看现象 → 写方程式 → 得结论',
  noDrawing: ' · 该反应没有提供画面（draw）',
  rows: ' 次观察',
  hintFirst: '点「🔬 观察一次」记录第一次观察',
  hintMore: '点「🔬 观察一次」继续记录；改条件后现象与量化量按化学规律变化',
  runTip: '开始 / 暂停动画',
  measure: { text: '🔬 观察一次', tip: '按当前条件做一次反应，追加一行现象' },
  resetTip: '条件回默认值、时间归零（保留现象表）',
  clear: { text: '清空', tip: '清空现象表与图像' },
};
