/**
 * What the user is looking at: the subject and the knowledge point. Another window reads in the main window's
 * heartbeat what its own page doesn't show.
 */
import { readLiveState } from '../kit/live-state';
import { shownText } from '../kit/shown-text';

function subject(): string {
  const name = shownText('subjectLabel') || readLiveState().subjectName.trim();
  return !name || name.startsWith('高中') ? name : `高中${name}`;
}

function point(): string {
  const isOpen = document.getElementById('detailPanel')?.classList.contains('open');
  return (isOpen && shownText('dName')) || readLiveState().selName.trim();
}

export function showContext(line: HTMLElement): void {
  line.textContent = `${subject() || '—'} · 当前知识点:${point() || '未选中'}`;
  line.title = point();
}

/** Goes with every question. */
export const contextLine = (): string =>
  `当前科目:${subject() || '未知'};当前知识点:${point() || '未选中'}。`;
