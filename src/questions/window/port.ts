import type { LiveState } from '../../kit/live-state';
import type {
  GateResult,
  GenerationChecks,
  MaterialHit,
  QuestionTarget,
  SourceNames,
  SourceNote,
} from '../contract';

/** `__trainTest`: for checks only. */
export interface QuestionWindowPort extends GenerationChecks {
  state(): LiveState;
  currentTarget(): QuestionTarget | null;
  db(): { subject: string; subjectName: string; n: number } | null;
  hasHost: boolean;
  keySet(): boolean;
  setLive(state?: LiveState): void;
  gateRun(hasBase: unknown, target: QuestionTarget | null, searchText: string): GateResult;
  isPickedTarget(target: QuestionTarget | null): boolean;
  targetLabel(target: QuestionTarget | null, searchText: string): string;
  srcNames(hits: readonly MaterialHit[], max?: number): SourceNames;
  askTarget(): QuestionTarget | null;
  uiTarget(): QuestionTarget | null;
  lastSrc(): SourceNote | null;
  targetHtml(): string | null;
}
