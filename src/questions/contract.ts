/**
 * What the question window and the generation of its questions ask of each other. `window/` knows what a batch is
 * about and owns the screen; `generation/` finds material, asks the AI and shows the cards. They meet only here.
 */
import type { AiResult, ChatMessage } from '../ai/access/contract';
import type { HostRequest } from '../kit/host-requests';
import type { KnowledgeBase, KnowledgePoint } from '../kit/knowledge';
import type { LiveState } from '../kit/live-state';

// ── what a batch is about ──

/**
 * How the target was found: picked in the board list, best point of the located board, from the search words,
 * or selected in the main window.
 */
type TargetOrigin = 'picked' | 'board' | 'ask' | 'sel';

export interface QuestionTarget {
  /** none: the search words alone are the basis */
  p: KnowledgePoint | null;
  via: TargetOrigin;
  /** how many points were found along with it */
  matched?: number;
  /** the search box's text */
  kw: string;
}

/** `byAsk`: the search words alone are the basis; `msg`: why the run may not start. */
export type GateResult =
  | { ok: true; t: QuestionTarget; byAsk: boolean; msg: '' }
  | { ok: false; t: null; byAsk: false; msg: string };

/** File names of the materials that a search found. */
export interface SourceNames {
  names: string[];
  /** distinct names beyond `names` */
  more: number;
  /** hits, not names */
  total: number;
}

/** The materials of the last batch that its search words alone decided. */
export interface SourceNote {
  kw: string;
  names: string[];
  total: number;
}

// ── years in the search words ──

export type YearMode = 'none' | 'yearOnly' | 'yearScope';

/** What the search words say about a year. */
export interface YearTier {
  mode: YearMode;
  /** null in mode `none` */
  year: number | null;
  query: string;
  topic: string;
  word: string;
  rest: string;
  raw: string;
}

export interface YearRange {
  from: number;
  to: number;
}

/** A run's year, from the search words or from the corpus module. */
export interface YearIntent {
  hit: boolean;
  year: number;
  mode: YearMode;
  query: string;
  topic: string;
  /** the target's point takes no part */
  ignoredPoint?: boolean;
  intent?: string;
  word?: string;
  raw?: string;
}

/** The same with what the archive search found for it. */
export interface SearchedYear extends YearIntent {
  pool: number;
  matched: number;
  fallback: boolean;
  archiveYear: number;
  range: YearRange | null;
  /** the archive has material of that year */
  available: boolean;
  /** why it has none */
  reason: string;
}

// ── materials ──

export interface MatsRequest {
  kind: 'mats';
  /** the exam papers and handouts, or the subjects' own blocks */
  src: 'zt' | 'subj';
  loose: true;
  query: string;
  year?: number;
  subj?: string;
  paperFirst?: true;
  yearOnly?: true;
}

export interface MaterialHit {
  src?: string;
  text?: string;
  year?: number | null;
}

export interface WebHit {
  url?: string;
  title?: string;
  text?: string;
  snippet?: string;
}

export interface YearReport {
  year: number;
  candidates: number;
  strict: number;
  pool: number;
  otherYears: number;
  papers: number;
  matched: number;
  fallback: boolean;
  archiveYear: number;
  range: YearRange;
  names: string[];
  from?: 'host';
}

export interface SubjectReport extends YearRange {
  name: string;
  blocks: number;
}

export interface MatsResponse {
  kind?: 'matsResp';
  ok?: boolean;
  err?: string;
  warn?: string;
  hits?: MaterialHit[];
  total?: number;
  /** the host sends a plain number, and the report's figures beside it */
  year?: YearReport | number | null;
  subj?: SubjectReport | null;
}

/** `YCCorpus`: searches the packaged exam material; loaded on first need. */
export interface CorpusApi {
  mats(request: MatsRequest): MatsResponse | Promise<MatsResponse>;
  yearIntent?(text: string): YearIntent | null;
  /** for checks */
  stat(): unknown;
  state(): unknown;
}

// ── questions ──

export interface Question {
  type: string;
  difficulty: number;
  stem: string;
  options?: string[] | null;
  answer: string;
  analysis: string;
  source?: string;
  sourceId?: string;
  _sourceKind?: 'local' | 'web' | 'unverified';
}

// ── the two sides ──

export type StatusLook = '' | 'warn' | 'err';

/** What the window offers to a generation run. */
export interface QuestionWindow {
  knowledgeBase(): KnowledgeBase | undefined;
  live(): LiveState;
  /** the search box's text, trimmed */
  askKw(): string;
  currentTarget(): QuestionTarget | null;
  renderTarget(target: QuestionTarget | null): void;
  /** shown under the target while the search box holds the same words */
  lastSrc: SourceNote | null;

  /** the selectors' values as they stand */
  choices(): { type: string; difficulty: string; materials: string };
  /** while a batch is made, its controls are switched off, and leaving the page asks first */
  setBusy(busy: boolean): void;
  /** advice  what the user can do about it; it stands below the text, for as long */
  setStatus(text: string, look?: StatusLook, advice?: string): void;
  /** markup: every text that isn't the caller's own must be escaped */
  setSteps(markup: string): void;
  /** shows a stage in the page's title for a moment; without a word, the plain title */
  tag(stage?: string): void;
  questionArea: HTMLElement;

  /** shows whether a key is stored, and returns it (empty: none) */
  keyState(): string;
  focusKeyInput(): void;
  hasHost: boolean;
  /** fails at once when posting faults; a late answer gives `_timeout` */
  hostReq: HostRequest;
  /** never fails */
  dsAsk(messages: ChatMessage[], key: string, maxTokens?: number): Promise<AiResult>;
}

/** Details of the year sentence that not every caller has. */
export interface YearSentenceExtras {
  names?: string[];
  total?: number;
  subj?: SubjectReport | null;
  /** the year raised the number of questions from materials; without it, every batch of that number says so */
  raised?: boolean;
}

/**
 * realN    questions that should come from materials
 * taken    archive hits of the run
 * failure  why the materials search failed, or empty
 */
export type YearSentence = (
  intent: (YearIntent & { available?: boolean }) | null,
  report: YearReport | null,
  realN: number,
  taken: number,
  failure: string,
  extras?: YearSentenceExtras | null,
) => string;

/** What the window offers further in `__trainTest`: the members that the generation answers. */
export interface GenerationChecks {
  renderQuestions(questions: Question[], noLocal?: boolean): void;
  corpus(payload?: Partial<MatsRequest>): Promise<unknown>;
  corpusStat(): Promise<unknown>;
  corpusErr(): string;
  corpusState(): unknown;
  yearIntent(text: string): Promise<YearIntent | null>;
  yearStatus: YearSentence;
  resolveRealN(
    requested: number,
    intent: YearIntent | null,
  ): { realN: number; byYear: boolean; raised: boolean };
  yearAskMode(text: string): YearTier;
  subjFilter(subjectName: string): string;
  lastYear(): Record<string, unknown> | null;
}

interface Generation {
  /** starts a run; does nothing while one is under way, and never fails */
  runGen(): Promise<void>;
  /** of this tab, made before the page was loaded */
  showLastBatch(): void;
  checks: GenerationChecks;
}

export type CreateGeneration = (window: QuestionWindow) => Generation;
