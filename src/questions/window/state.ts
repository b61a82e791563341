/** What the window knows: the subject it works in, what the main window shows and what the user chose here. */
import { addressPairs } from '../../kit/address';
import type { KnowledgeBase } from '../../kit/knowledge';
import { findKnowledgeBases } from '../../kit/knowledge-bases';
import type { LiveState } from '../../kit/live-state';
import type { SourceNote } from '../contract';
import type { TargetFacts } from '../target';

interface WindowState extends TargetFacts {
  lastSrc: SourceNote | null;
}

/** The subject named by its code, else by its name, else the first one there is. */
export function pickBase(live: LiveState): KnowledgeBase | undefined {
  const named = (text: string) => bases.find(base => text && base.subjectName.includes(text));
  return (
    bases.find(base => base.subject === live.subject) ??
    named(live.subjectName) ??
    named(live.subject) ??
    bases[0]
  );
}

/** Fixed once the page's knowledge bases are loaded. */
const bases = findKnowledgeBases();

function initialState(): WindowState {
  const asked = addressPairs();
  const urlPoint = (asked?.get('point') ?? '').replace(/\s+/g, ' ').trim();
  const subject = (asked?.get('subject') ?? '').trim();
  const live: LiveState = { t: 0, subject, subjectName: '', selName: '', keyword: '' };
  return { base: pickBase(live), urlPoint, live, location: null, lastSrc: null };
}

export const state = initialState();
