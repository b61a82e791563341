/** The last batch was paid for: it stays for as long as its tab, through a reload or a look at the cloud. */
import { sessionStore } from '../kit/storage';
import type { Question } from './contract';

const KEY = 'yc_train_batch';

interface LastBatch {
  /** the subject, and what decided the batch */
  basis: string;
  questions: Question[];
}

export const keepBatch = (batch: LastBatch): boolean => sessionStore.write(KEY, JSON.stringify(batch));
export const forgetBatch = (): boolean => sessionStore.remove(KEY);

export function lastBatch(): LastBatch | null {
  try {
    return JSON.parse(sessionStore.read(KEY) ?? 'null');
  } catch {
    return null; // not written by this window
  }
}
