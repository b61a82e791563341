/** Finds a board by the search words and lets the user pick one of its points. */
import type { KnowledgePoint } from '../../kit/knowledge';
import { type BoardLocation, locateBoard } from '../ranking';
import { askKw, currentTarget, renderTarget } from './basis';
import { hideBoardList, renderBoardList } from './board-list';
import { elements } from './elements';
import { watchForFailure, writeCommand } from './locate-command';
import { setStatus } from './notices';
import { state } from './state';

function pick(location: BoardLocation, point: KnowledgePoint): void {
  location.picked = point;
  writeCommand(point.name);
  setStatus(`已选中「${point.name}」,点击「出题训练」开始拓题`);
  watchForFailure(point.name, () =>
    setStatus(`已选中「${point.name}」;主系统未能在知识云中定位到该词(可手动搜索)`, 'warn'),
  );
  const target = currentTarget();
  if (target) renderTarget(target);
}

export function doLocate(): void {
  const kw = askKw();
  if (!kw) {
    setStatus('请先输入板块或知识点名称', 'warn');
    return;
  }
  const location = locateBoard(state.base, kw);
  state.location = location;
  if (location) {
    const { b, pts } = location;
    renderBoardList(location, point => pick(location, point));
    setStatus(`板块定位完成:显示「${b.name}」下 ${pts.length} 个知识点,点击任一点即可拓题`);
  } else {
    hideBoardList();
    setStatus(`未命中:「${kw}」在当前科目没有对应板块`, 'warn');
  }
  // who searches from far down among the questions must see what comes of it
  elements.genBtn.scrollIntoView({ block: 'nearest' });
}
