/**
 * The main window and the question window never call each other: they meet in three records of the local
 * storage, each written by one side and polled by the other.
 */
import { localStore } from './storage';

/** What the main window shows. */
export interface LiveState {
  /** ms since the epoch */
  t: number;
  /** a subject's code, or empty */
  subject: string;
  subjectName: string;
  /** the selected point's name, or empty */
  selName: string;
  keyword: string;
  title?: string;
}

export const LIVE_KEY = 'yc_live_state';
/** The question window asks the main window to select a point. */
export const COMMAND_KEY = 'yc_live_cmd';
/** Number of the latest command; it only grows, so that a new question window never repeats one. */
export const COUNTER_KEY = 'yc_live_cmd_seq';
/** The main window's answer. */
export const ACK_KEY = 'yc_live_ack';

export interface LocateCommand {
  type: 'locate';
  /** the point's name */
  kw: string;
  seq: number;
  /** ms since the epoch */
  t: number;
}

export interface LocateAck {
  kw: string;
  /** a search result was chosen */
  ok: boolean;
  t: number;
}

/** Nothing where the text isn't JSON. */
export function parseRecord<Record>(text: string): Partial<Record> | null | undefined {
  try {
    return JSON.parse(text);
  } catch {
    return undefined; // half-written or foreign text
  }
}

const NOTHING: LiveState = { t: 0, subject: '', subjectName: '', selName: '', keyword: '' };

/** The record, but for known fields of a wrong kind: a damaged record must not stop a page. */
export function liveStateOf(record: Partial<LiveState> | null | undefined): LiveState {
  const isRight = ([field, value]: [string, unknown]) =>
    !(field in NOTHING) || typeof value === typeof NOTHING[field as keyof LiveState];
  return { ...NOTHING, ...Object.fromEntries(Object.entries(record ?? {}).filter(isRight)) };
}

/** The main window's latest heartbeat. */
export const readLiveState = (): LiveState =>
  liveStateOf(parseRecord<LiveState>(localStore.read(LIVE_KEY) ?? 'null'));

export const writeRecord = <Record>(key: string, record: Record): boolean =>
  localStore.write(key, JSON.stringify(record));
