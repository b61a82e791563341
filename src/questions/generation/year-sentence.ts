/** Tells the user what was found for the year that they asked for. Every number comes from the search. */
import type { SubjectReport, YearIntent, YearReport, YearSentence, YearSentenceExtras } from '../contract';
import { QUESTIONS_PER_BATCH } from './batch';

const span = ({ from, to }: { from: number; to: number }) => `${from}-${to}`;

/** One subject's own years first: the whole archive spans far more. */
function archiveSpan(report: YearReport | null, subject: SubjectReport | null | undefined): string {
  if (subject?.from) return `${subject.name || '数学'}档案 ${span(subject)}`;
  return report?.range?.from ? `档案年份 ${span(report.range)}` : '档案年份未知';
}

function nothingOfThatYear(
  year: number,
  report: YearReport | null,
  extras: YearSentenceExtras | null,
): string {
  const { candidates, archiveYear } = report ?? {};
  return [
    `本机档案里没有 ${year} 年的题(${archiveSpan(report, extras?.subj)})。请换年份,或去掉年份按知识点出题。`,
    candidates &&
      `头部含"${year}"的 ${candidates} 段都不是 ${year} 年原卷(是"2008-${year}"这类合集目录命中),不当作 ${year} 年真题。`,
    archiveYear &&
      `本机档案里另有 ${archiveYear} 段提到 ${year} 年的资料,但不是真题卷(讲义/复习资料),不当作 ${year} 年真题。`,
    `已退回普通检索,下面取到的素材不是 ${year} 年真题`,
  ]
    .filter(Boolean)
    .join('');
}

function candidatesNote(year: number, { otherYears, candidates, strict, papers }: YearReport): string {
  if (!otherYears) return '';
  const ofPapers = papers ? `(${papers} 份)` : '';
  return `(头部含"${year}"的候选 ${candidates} 段,其中自身就是 ${year} 年原卷的 ${strict} 段${ofPapers};已只用这 ${strict} 段)`;
}

function sourceNote({ names = [], total = 0 }: YearSentenceExtras): string {
  if (!names.length) return '';
  return `(如 ${names.join('、')}${total > names.length ? ` 等 ${total} 段` : ''})`;
}

function tierNote({ mode, available, ignoredPoint }: YearIntent & { available?: boolean }): string {
  if (!available) return '';
  if (mode === 'yearOnly') {
    return ignoredPoint ? ',已按年份检索,本次忽略当前知识点' : ',已按年份出题';
  }
  return ignoredPoint ? ',本次未拼入当前知识点' : '';
}

export const yearStatusText: YearSentence = (intent, report, realN, taken, failure, extras) => {
  if (!intent?.year) return '';
  const { year, mode } = intent;
  const head = `识别到你要 ${year} 年真题:`;
  const isRaised = extras?.raised ?? (mode === 'yearOnly' && realN === QUESTIONS_PER_BATCH);
  const raised = isRaised ? `;因指定年份,已把素材题数提到 ${QUESTIONS_PER_BATCH} 题` : '';

  if (!realN) {
    return `${head}素材偏好=AI 原创,按你的选择未检索素材(本轮不会用 ${year} 年真题,也不得凭记忆补写)。`;
  }
  if (failure) {
    return `${head}本机资料库检索失败(${failure}),拿不到 ${year} 年素材;本轮按无素材处理,不得凭记忆编造 ${year} 年真题。`;
  }
  if (!report?.pool) return `${head}${nothingOfThatYear(year, report, extras ?? null)}${raised}。`;
  if (!report.matched) {
    const sought = mode === 'yearOnly' ? '检索式' : '本次知识点/关键词';
    return `${head}本机档案 ${year} 年命中 0 段(该年份素材与${sought}对不上),已退回普通检索,下面取到的素材不是 ${year} 年真题${raised}。`;
  }
  const used = Math.min(realN, report.matched, taken || report.matched);
  const notes = sourceNote(extras ?? {}) + candidatesNote(year, report) + tierNote(intent) + raised;
  return `${head}本机档案 ${year} 年命中 ${report.matched} 段,已取 ${used} 段作为素材${notes}。`;
};
