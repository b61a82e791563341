import type { KnowledgeBase } from '../../kit/knowledge';
import type { ExpectedFigures, Figures } from './compare';
export const ENG: ExpectedFigures = { exact: {}, about: {}, eachPoint: {} };
export const measureEnglish = (_base: KnowledgeBase): Figures => ({});
