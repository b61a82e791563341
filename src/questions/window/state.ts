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

/** Both stay empty when the address can't be read. */
function readAddress(): { point: string; subject: string } {
  try {
    const asked = addressPairs();
    return {
      point: (asked.get('point') ?? '').replace(/\s+/g, ' ').trim(),
      subject: (asked.get('subject') ?? '').trim(),
    };
  } catch {
    return { point: '', subject: '' };
  }
}

/** Fixed once the page's knowledge bases are loaded. */
const bases = findKnowledgeBases();

function initialState(): WindowState {
  const { point, subject } = readAddress();
  const live: LiveState = { t: 0, subject, subjectName: '', selName: '', keyword: '' };
  return { base: pickBase(live), urlPoint: point, live, location: null, picked: null, lastSrc: null };
}

export const state = initialState();
