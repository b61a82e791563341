/** What the user is looking at: the subject and the knowledge point. */
import { localStore } from '../kit/storage';
import type { LiveState } from '../questions/contract';
import { LIVE_KEY } from '../questions/live-state';

const textOf = (id: string): string => document.getElementById(id)?.textContent?.trim() ?? '';

/** The main window's heartbeat; another window reads there what its own page doesn't show. */
function liveState(): Partial<LiveState> {
  try {
    const state = JSON.parse(localStore.read(LIVE_KEY) ?? '{}');
    return typeof state === 'object' && state ? state : {};
  } catch {
    return {}; // damaged: it is written anew within a second
  }
}

function subject(): string {
  const name = textOf('subjectLabel') || String(liveState().subjectName ?? '').trim();
  return !name || name.startsWith('高中') ? name : `高中${name}`;
}

function point(): string {
  const isOpen = document.getElementById('detailPanel')?.classList.contains('open');
  return (isOpen && textOf('dName')) || String(liveState().selName ?? '').trim();
}

export function showContext(line: HTMLElement): void {
  line.textContent = `${subject() || '—'} · 当前知识点:${point() || '未选中'}`;
  line.title = point();
}

/** Goes with every question. */
export const contextLine = (): string =>
  `当前科目:${subject() || '未知'};当前知识点:${point() || '未选中'}。`;
