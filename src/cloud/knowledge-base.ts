import { chosenSubject } from '../kit/subject-rule';
import { subjectOf } from '../kit/subjects';
import type { ShownBase } from './custom-points/record';
import { showFatal } from './view/fatal-panel';

const isBase = (base: ShownBase | undefined): base is ShownBase =>
  Array.isArray(base?.boards) && Array.isArray(base.points);

/** The chosen subject's knowledge base; nothing after a message where there is none, or only another's. */
export function openKnowledgeBase(): ShownBase | undefined {
  const subject = chosenSubject();
  window.CUR_SUBJECT = subject;
  const base: ShownBase | undefined = window[subjectOf(subject)!.global] ?? window.MATH_DB;
  if (!isBase(base)) {
    showFatal('知识库数据加载失败:未找到任何科目数据(js/data* 缺失或存在语法错误)。');
    return undefined;
  }
  base.subject ||= subject;
  if (base.subject !== subject) {
    showFatal(
      `「${subject}」科目的知识库数据加载失败:实际载入的是「${base.subjectName || base.subject}」的数据。\n通常是安装目录下 js/data* 缺失或存在语法错误,请修复数据文件后重启。`,
    );
    return undefined;
  }
  return base;
}
