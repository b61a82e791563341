/** The first half of a run: settles the year, searches the materials and tells what was found. */
import { escapeHtml } from '../../kit/study-text';
import type { MaterialHit, QuestionWindow, SubjectReport, YearIntent, YearReport } from '../contract';
import { srcNames } from '../source-names';
import { isPickedTarget } from '../target';
import type { Batch } from './batch';
import { resolveRealN } from './material-count';
import type { Materials } from './materials';
import type { FoundMaterials } from './prompt/material-blocks';
import { longSubjectName, subjFilterOf, webSearch } from './search-query';
import { resolveYearIntent } from './year-intent';
import { yearStatusText } from './year-sentence';

/** The run's year, as it stays readable after the run. */
export interface RunYear {
  intent: YearIntent | null;
  /** tells the user what was found for it */
  note: string;
}

export const working = (text: string): string => `<span class="spinner"></span>${escapeHtml(text)}`;

const SHOWN_SOURCES = 3;

function yearStatus({ mode, year, ignoredPoint }: YearIntent): string {
  if (mode !== 'yearOnly') return `识别到你要 ${year} 年真题:正在本机档案里检索 ${year} 年素材…`;
  const ignored = ignoredPoint ? '(已按年份检索,本次忽略当前知识点)' : '';
  return `识别到你要 ${year} 年的题:正在本机档案里取 ${year} 年整卷真题${ignored}…`;
}

function missingReason({ mode, year }: YearIntent, report: YearReport | null, failure: string): string {
  if (!report) return failure;
  if (report.fallback) return `本机档案里没有 ${year} 年的题`;
  if (report.matched) return '';
  return mode === 'yearOnly' ? '该年份素材与检索式对不上' : '该年份素材与本次知识点/关键词对不上';
}

function withReport(intent: YearIntent, report: YearReport | null, failure: string): YearIntent {
  const { pool = 0, matched = 0, fallback = false, archiveYear = 0, range = null } = report ?? {};
  const available = pool > 0 && matched > 0;
  const reason = missingReason(intent, report, failure);
  return { ...intent, pool, matched, fallback, archiveYear, range, available, reason };
}

function libraryName(hasHost: boolean, subject: SubjectReport | null): string {
  const name = hasHost ? '本地真题库' : '内置语料';
  if (!subject) return name;
  const years = subject.from ? `(${subject.from}-${subject.to})` : '';
  return `${name}·${subject.name || '数学'}档案${years}`;
}

export async function findMaterials(
  page: QuestionWindow,
  batch: Batch,
  materials: Materials,
  year: RunYear,
): Promise<FoundMaterials> {
  const { target, searchWords, query } = batch;

  page.setSteps(working('① 识别查询里的年份意图…'));
  const intent = await resolveYearIntent(year.intent, `${searchWords} ${query.query}`, page.hasHost);
  if (intent?.hit) {
    year.intent = intent;
    batch.realN = resolveRealN(batch.requested, intent).realN;
    page.setStatus(yearStatus(intent));
  }
  const yearLed = year.intent?.mode === 'yearOnly';

  page.setSteps(working('① 本机资料库检索中…'));
  const subject = !yearLed && isPickedTarget(target) ? await materials.subjMats(target.p!.name) : [];
  const subjectName = longSubjectName(page.knowledgeBase(), page.live().subjectName);
  const archive = batch.realN
    ? await materials.gkMats(query.query, year.intent?.year ?? 0, yearLed, subjFilterOf(subjectName))
    : [];
  reportArchive(page, batch, materials, year, archive);

  const { realN } = batch;
  page.tag(realN ? 'gk' : 'ds');
  if (!realN || archive.length >= realN) return { archive, web: [], subject };
  const search = webSearch(subjectName, target.p, searchWords, query);
  const web = await materials.webMats(search.query, search.terms);
  if (web.length) {
    page.setSteps(`① 本地 ${archive.length} 段(不足 ${realN}) → 🌐 联网命中 ${web.length} 条 | AI 出题中…`);
  }
  return { archive, web, subject };
}

function reportArchive(
  page: QuestionWindow,
  { target, byAsk, searchWords, realN }: Batch,
  { gkYearInfo, gkSubjInfo, matsErr }: Materials,
  year: RunYear,
  archive: MaterialHit[],
): void {
  const { names, total } = srcNames(archive, SHOWN_SOURCES);
  if (year.intent) {
    year.intent = withReport(year.intent, gkYearInfo, matsErr);
    const extras = { names, total, subj: gkSubjInfo };
    year.note = yearStatusText(year.intent, gkYearInfo, realN, archive.length, matsErr, extras);
  }
  if (byAsk || year.intent?.ignoredPoint) {
    page.lastSrc = { kw: target.kw || searchWords, names, total };
    page.renderTarget(target);
  }
  if (matsErr) {
    page.setStatus(`⚠ ${matsErr}`, 'warn');
    page.setSteps(`⚠ 本机资料库不可用:${escapeHtml(matsErr)} —— 本组不会有本地原文匹配的来源`);
    return;
  }
  const library = escapeHtml(libraryName(page.hasHost, gkSubjInfo));
  const found = archive.length
    ? `① ${library}命中 ${archive.length} 段 ✓ | AI 出题中…`
    : `① ${library}无命中,AI 出题中…`;
  const note = year.note ? `${escapeHtml(year.note)} | ` : '';
  page.setSteps(note + (realN ? found : '素材偏好=AI 原创,不检索素材,AI 出题中…'));
}
