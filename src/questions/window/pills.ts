import { escapeHtml } from '../../kit/study-text';
import { elements } from './elements';
import { state } from './state';

/** What the main window shows, or the point that the page was opened for. */
export function renderPills(): void {
  const { live, urlPoint } = state;
  const { pSubject, pPoint, pKw } = elements;
  pSubject.innerHTML = `科目:<b>${escapeHtml(live.subjectName || '—')}</b>`;
  const name = live.selName || urlPoint;
  pPoint.textContent = `${!live.selName && urlPoint ? '拓题目标:' : '主系统当前:'}${name || '未选中'}`;
  pPoint.title = name;
  pKw.textContent = `搜索词:${live.keyword || '—'}`;
  pKw.title = live.keyword;
}
