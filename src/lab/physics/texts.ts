/** How the physics bench speaks. */
import type { BenchTexts } from '../view/bench';

export const TEXTS: BenchTexts = {
  title: '🧪 物理实验台',
  name: '物理实验台',
  list: '实验列表',
  listEmpty: '还没有登记实验（实验由各分组文件登记）',
  infoEmpty: '左栏点一个实验，这里显示目的 / 原理 / 器材 / 步骤。',
  pick: '从左侧选择一个实验开始',
  principle: '实验原理',
  params: '可调参数',
  noParams: '该实验没有可调参数',
  stageHint: '从左侧选一个实验：调参数 → 看现象 → 记录数据 → 作图 → 得结论',
  noDrawing: ' · 该实验没有提供画面（draw）',
  rows: ' 组数据',
  hintFirst: '点「📏 测量一次」记录第一组数据',
  hintMore: '点「📏 测量一次」继续记录；改参数后数据会落在同一张图上',
  runTip: '开始 / 暂停仿真',
  measure: { text: '📏 测量一次', tip: '按当前参数做一次测量，追加一行数据' },
  resetTip: '参数回默认值、时间归零（保留数据表）',
  clear: { text: '清空数据', tip: '清空数据表与图像' },
};
