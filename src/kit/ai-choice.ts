/** The user's key for the AI service and the model that is asked; every window reads them anew. */
import { localStore } from './storage';

export const AI_KEY = 'yc_ds_key';
const AI_MODEL = 'yc_ds_model';

export interface ModelChoice {
  model: string;
  thinking: { type: 'enabled' | 'disabled' };
}

const CURRENT_MODEL = 'deepseek-flash';
/** Names that the service no longer knows; they may still be stored. */
const RETIRED = ['', 'deepseek-chat', 'deepseek-reasoner', 'deepseek-v4-flash'];

export function modelConfig(name: string | null | undefined): ModelChoice {
  const wanted = String(name ?? '').trim();
  return {
    model: RETIRED.includes(wanted) ? CURRENT_MODEL : wanted,
    thinking: { type: wanted === 'deepseek-reasoner' ? 'enabled' : 'disabled' },
  };
}

/** The stored choice. */
export const chosenModel = (): ModelChoice => modelConfig(localStore.read(AI_MODEL));

/** Empty: none is stored. */
export const storedKey = (): string => localStore.read(AI_KEY) ?? '';
