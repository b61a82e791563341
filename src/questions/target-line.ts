/** The line under the search row that says what the next batch is based on, as markup. */
import type { Board, KnowledgePoint } from '../kit/knowledge';
import { escapeHtml } from '../kit/study-text';
import type { QuestionTarget, SourceNote, YearTier } from './contract';
import { boardNameOf, isPickedTarget } from './target';

const GAP = ' ｜ ';
const bold = (text: string) => `<b>${escapeHtml(text)}</b>`;
const block = (markup: string, className = '') =>
  `<div${className && ` class="${className}"`}>${markup}</div>`;

interface TargetLine {
  target: QuestionTarget | null;
  searchText: string;
  tier: YearTier;
  boards: readonly Board[];
  lastSrc: SourceNote | null;
}

/** The materials of the last batch, while the search box still holds its words. */
function srcLineHtml(searchText: string, lastSrc: SourceNote | null): string {
  if (lastSrc?.kw !== searchText || !lastSrc.names.length) return '';
  const { names, total } = lastSrc;
  const more = total > names.length ? ` 等 ${total} 段` : '';
  return block(`素材来源:${names.map(escapeHtml).join('、')}${more}`, 'src-line');
}

function yearLine(searchText: string, tier: YearTier, hasPoint: boolean): string {
  const head = `检索式:${bold(searchText)}${GAP}`;
  if (tier.mode === 'yearOnly') {
    return (
      head +
      (hasPoint
        ? '年份主导:已按年份检索,本次忽略当前知识点'
        : `未指定知识点,按素材出题(年份主导:${tier.year} 年整卷真题)`)
    );
  }
  return `${head}年份限定:只在 ${tier.year} 年素材里检索${hasPoint ? '(未拼入当前知识点)' : ''}`;
}

function wordsLine(searchText: string, hitName: string | undefined): string {
  const notScope = hitName ? `(检索命中的「${escapeHtml(hitName)}」不作为命题范围)` : '';
  return `按你说的「${bold(searchText)}」出题(未选知识点)${GAP}本批范围由这句输入决定${notScope}`;
}

function biasedLine(searchText: string, point: KnowledgePoint, boards: readonly Board[]): string {
  return (
    `按你说的「${bold(searchText)}」出题,偏向知识点:${bold(point.name)}` +
    block('该点只用于偏向出题角度与常见考法,<b>不是命题范围</b>;与输入冲突时以你的输入为准') +
    block(
      `偏向的点:板块${escapeHtml(boardNameOf(point, boards))}${GAP}重要度 ★${escapeHtml(point.importance)}/5`,
    )
  );
}

function pointLine(
  { via, matched }: QuestionTarget,
  point: KnowledgePoint,
  boards: readonly Board[],
): string {
  const parts = [
    `按知识点 ${bold(point.name)} 出题(你没写关键词)`,
    `板块:${escapeHtml(boardNameOf(point, boards))}`,
    `重要度 ★${escapeHtml(point.importance)}/5 · 相关度 ●${escapeHtml(point.core)}/5`,
    via === 'board' && `板块定位命中 ${matched} 个知识点,取板块内最优`,
    via === 'picked' && '已从板块定位点选',
  ];
  const chips = (point.keywords ?? []).map(word => `<span class="kw-tag">${escapeHtml(word)}</span>`);
  return parts.filter(Boolean).join(GAP) + (chips.length ? `<br>关键词:${chips.join('')}` : '');
}

/** Empty where there is nothing to say. */
export function targetLineHtml({ target, searchText, tier, boards, lastSrc }: TargetLine): string {
  const sources = srcLineHtml(searchText, lastSrc);
  if (tier.mode !== 'none') return yearLine(searchText, tier, Boolean(target?.p)) + sources;
  if (!target) return '';
  const chosen = isPickedTarget(target) ? target.p : null;
  if (searchText) {
    return (
      (chosen ? biasedLine(searchText, chosen, boards) : wordsLine(searchText, target.p?.name)) + sources
    );
  }
  return chosen ? pointLine(target, chosen, boards) : '';
}
