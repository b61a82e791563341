/** Tells the AI service what the batch is about. */
import type { Board, KnowledgePoint } from '../../../kit/knowledge';
import type { SearchedYear } from '../../contract';
import { boardNameOf } from '../../target';
import { type PromptScope, quoted } from './scope';

/** Study text that nobody has compared with a textbook yet is no basis for questions. */
export const isInReview = (text: unknown): boolean => String(text ?? '').includes('待人工校对');
const NO_CONTENT = '本条正文待人工校对,不作为命题依据。请根据知识点名称核对标准教材后命题。';

const POINT_EXCERPT = 1600;
const BIAS_EXCERPT = 600;

function excerpt({ content }: KnowledgePoint, length: number): string {
  return isInReview(content)
    ? NO_CONTENT
    : String(content ?? '')
        .replaceAll('$$', '$')
        .slice(0, length);
}

const keywordLine = (label: string, { keywords }: KnowledgePoint): string =>
  keywords?.length ? `${label}:${keywords.join('、')}。` : '';

const yearLed = ({ topic, year, query, ignoredPoint }: SearchedYear): string[] => [
  `主题:${topic || `${year} 年高考真题`}`,
  `检索式:${query}`,
  `说明:用户要的是该年份的成套真题,不是某个知识点的题;本次只按年份检索试卷,没有按知识点筛选。${ignoredPoint ? '当前选中的知识点不参与本批命题。' : ''}`,
];

const pointLed = (point: KnowledgePoint, boards: readonly Board[]): string[] => [
  `知识点:${point.name}`,
  `板块:${boardNameOf(point, boards)}`,
  `重要度(1~5):${point.importance}`,
  keywordLine('关键词', point),
  '知识点要点(节选):',
  excerpt(point, POINT_EXCERPT),
];

const pointBiased = (point: KnowledgePoint, input: string, boards: readonly Board[]): string[] => [
  `本批范围与主题(以此为准):${input.slice(0, 200)}`,
  `【可选偏向,不是命题范围】${point.name}(板块:${boardNameOf(point, boards)} · 重要度 ★${point.importance}/5),只用于偏向出题角度,不是本批的命题范围。`,
  '降级说明:范围与主题由用户输入决定;选中的知识点只影响出题角度、相关知识与常见考法,它不是命题范围,不得替换或收窄输入的主题,有冲突时以输入为准。',
  keywordLine('该点关键词(仅作偏向参考,不是命题范围)', point),
  '该点要点(仅作参考的要点摘录,不是命题范围;不得据此替换或收窄上面的用户输入主题):',
  excerpt(point, BIAS_EXCERPT),
  `本批要求:范围与主题以用户输入${quoted(input)}和检索到的素材为准;没有素材时如实说明,只出 AI 自编题并标明 AI 生成;不得因为附带了知识点就编造真题年份、试卷名称或题号。`,
];

/** The point that the words hit isn't named: the user didn't choose it. */
const wordsWithHit = (input: string): string[] => [
  `本批范围与主题:完全由用户输入${quoted(input)}决定,用户没有选中任何知识条目。`,
  `本批要求:以检索到的素材为准;没有素材时说明「本机档案里没有可用于该检索式的素材」,只出 AI 自编题并标明 AI 生成;不得超出输入的范围,不得编造真题年份、试卷名称或题号。`,
];

const wordsAlone = (words: string, year: SearchedYear | null): string[] => [
  `检索式${year ? `(年份限定 ${year.year} 年)` : ''}:${words}`,
  '用户没有指定知识点,本批以检索到的素材为准;没有素材时如实说明,只出 AI 自编题并标明 AI 生成。',
];

function linesOf(scope: PromptScope, words: string, boards: readonly Board[]): string[] {
  const { point, input, year } = scope;
  if (year?.mode === 'yearOnly') return yearLed(year);
  if (point && scope.keepPoint) return pointLed(point, boards);
  if (point && scope.biasPoint) return pointBiased(point, input, boards);
  return point ? wordsWithHit(input) : wordsAlone(words, year);
}

/** words  the search words as they were typed */
export const contextText = (
  scope: PromptScope,
  words: string,
  subjectName: string,
  boards: readonly Board[],
): string => [`科目:${subjectName}`, ...linesOf(scope, words, boards)].filter(Boolean).join('\n');
