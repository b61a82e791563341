import type { CloudCore } from './core';

/** Tells the console what was loaded, and which points link to points that don't exist. */
export function reportNetwork({ base, network }: CloudCore): void {
  const isBroken = (id: string) => !network.find(id);
  const faulty = base.points.filter(point => point.links?.some(isBroken)).map(point => point.name);
  if (faulty.length) console.warn('存在无效关联的节点:', faulty);
  const subject = base.subjectName || window.CUR_SUBJECT;
  console.log(
    `[知识库] ${subject} ${network.points.length} 个知识点 / ${network.links.length} 条关联,${base.boards.length} 个板块`,
  );
}
