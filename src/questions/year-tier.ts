/** Reads a year, and what is asked besides, from the search words. */
import type { YearTier } from './contract';

const YEAR_ASK_INTENT: readonly string[] = [
  '高考',
  '真题',
  '试题',
  '考卷',
  '试卷',
  '模拟',
  '联考',
  '月考',
  '质检',
  '一模',
  '二模',
  '押题',
  '原卷',
  '全卷解析',
  '解析',
];
/** no content of their own beside a year */
const YEAR_ASK_NOISE: readonly string[] = ['全卷', '卷', '题', '年', '的'];
const YEAR_ASK_RE = /(?:19|20)\d\d/g;
/** In a copied exercise 2000 kg, 2000个, 0.1950, a2024 and i^2025 are no years. */
const AMOUNT = /(?:[a-z^_{=]|\b0\.)\d+|2000(?!\s*年)/gi;

const PUNCTUATION = /[，,、;；.。·:：!！?？()（）[\]【】{}<>《》"'~#$%^&*_+=—/\\|\-@]+/g;
const PASSES_AT_MOST = 6;

const blankOut = (text: string, words: readonly string[]): string =>
  words.reduce((rest, word) => rest.replaceAll(word, ' '), text);

function pass(text: string): string {
  const rest = blankOut(blankOut(text.replace(YEAR_ASK_RE, ' '), YEAR_ASK_INTENT), YEAR_ASK_NOISE);
  return rest
    .replace(/[\s\d]+/g, ' ')
    .replace(PUNCTUATION, ' ')
    .trim();
}

/** What the text asks for besides the year; taking a word out may bring another one together. */
export function contentOf(text: string): string {
  let rest = text;
  for (let i = 0; i < PASSES_AT_MOST && rest; i++) {
    const next = pass(rest);
    if (next === rest) break;
    rest = next;
  }
  return rest;
}

export function yearAskMode(text: string): YearTier {
  const raw = String(text ?? '').trim();
  const found = raw.replace(AMOUNT, ' ').match(YEAR_ASK_RE)?.[0];
  if (!found) return { mode: 'none', year: null, query: '', topic: '', word: '', rest: '', raw };

  const rest = contentOf(raw);
  const intents = YEAR_ASK_INTENT.filter(word => raw.includes(word));
  const shared = { year: Number(found), word: intents[0] ?? '', rest, raw };
  return rest
    ? { mode: 'yearScope', query: rest, topic: `${found} 年 ${rest}`, ...shared }
    : { mode: 'yearOnly', query: [found, ...intents].join(' '), topic: `${found} 年高考真题`, ...shared };
}
