/** Recognises a year without the corpus, also one that isn't written in four digits. */
import type { YearIntent } from '../contract';
import { yearAskMode } from '../year-tier';

const DIGITS = '〇一二三四五六七八九';

/** 二〇二六 */
const IN_WORDS = /(?:二[〇零○]|一九)[〇零○一二三四五六七八九]{2}/g;
/** 26年高考, 26高考, 26年真题; the last two digits of a year are spoken so only beside an exam word */
const SHORT = /(^|[^\d第])(\d\d)(?=年?\s*高考|年\s*(?:真题|试题|试卷|考卷|联考|一模|二模))/g;

const digitOf = (sign: string): string => String(Math.max(0, DIGITS.indexOf(sign)));

const inDigits = (text: string): string =>
  text
    .replace(IN_WORDS, year => [...year].map(digitOf).join(''))
    .replace(SHORT, (_, before: string, year: string) => before + (Number(year) < 50 ? '20' : '19') + year);

/** The same word may stand in the search words and in the query made from them. */
const eachOnce = (text: string): string => [...new Set(text.split(/\s+/))].join(' ');

export function yearIntent(text: string): YearIntent | null {
  const tier = yearAskMode(inDigits(eachOnce(String(text ?? '').trim())));
  if (tier.mode === 'none' || tier.year === null) return null;
  const { mode, year, query, topic, word, raw } = tier;
  return { hit: true, year, mode, query, topic, word, raw };
}
