/** Decides by comparison alone whether a question comes from the material that it names. */
import type { MaterialHit, Question, WebHit } from '../contract';
import { withoutSpaces } from './batch-check';
import { LOCAL_CUT, WEB_CUT } from './prompt/material-blocks';

/** characters; a shorter stem proves nothing */
const SHORTEST_STEM = 12;

export const AI_MADE = 'AI 生成';
const UNPROVEN = '来源待核实(未匹配到本次素材原文)';

interface Material {
  kind: 'local' | 'web';
  /** as much of it as the AI service saw */
  text: string;
  name: string;
}

function materialOf(id: string, archive: readonly MaterialHit[], web: readonly WebHit[]): Material | null {
  const [, kind, number] = id.match(/^(local|web)-([1-9]\d*)$/) ?? [];
  if (!kind) return null;
  const hit: (MaterialHit & WebHit) | undefined = (kind === 'local' ? archive : web)[Number(number) - 1];
  if (!hit) return null;
  const text = String(hit.text || hit.snippet || '').slice(0, kind === 'local' ? LOCAL_CUT : WEB_CUT);
  return { kind: kind as Material['kind'], text, name: String(hit.src || hit.title || hit.url || id) };
}

/** The stem and then every option, in their order; only white space may differ. */
function occursIn(material: string, { stem, options }: Question): boolean {
  const text = withoutSpaces(material);
  let end = 0;
  return [stem, ...(options ?? [])].map(withoutSpaces).every(part => {
    const start = text.indexOf(part, end);
    end = start + part.length;
    return start >= 0;
  });
}

const MATCH_LABEL = { local: '本地原文匹配·', web: '联网原文匹配·' };

/** Exercises that we wrote lie beside the past papers of five subjects: that folder isn't named for them. */
const shownName = (name: string): string => name.replace(/^zt\/.*(?=砚川自编·)/, '');

/** The question with its source written anew, whatever the AI service claimed. */
export function withCheckedSource(
  question: Question,
  archive: readonly MaterialHit[],
  web: readonly WebHit[],
): Question {
  const id = typeof question.sourceId === 'string' ? question.sourceId : '';
  const material = materialOf(id, archive, web);
  const isLongEnough = withoutSpaces(question.stem).length >= SHORTEST_STEM;
  if (material && isLongEnough && occursIn(material.text, question)) {
    const source = MATCH_LABEL[material.kind] + shownName(material.name).slice(0, 120);
    return { ...question, _sourceKind: material.kind, source };
  }
  const isAiMade = !id && String(question.source ?? '').trim() === AI_MADE;
  return { ...question, _sourceKind: 'unverified', source: isAiMade ? AI_MADE : UNPROVEN };
}
