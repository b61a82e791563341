import { element } from '../kit/element';
import type { Cloud } from './cloud';

/** On a phone each part has a line of its own, and the dots between them aren't seen. */
function write(parts: readonly string[]): void {
  const line = document.getElementById('statBar');
  if (!line) return;
  line.replaceChildren();
  for (const text of parts) {
    if (line.hasChildNodes()) line.append(element('i', '', ' · '));
    line.append(element('span', '', text));
  }
}

/** What the line says outside a search. */
export function writeCounts(cloud: Cloud): void {
  const { points, links, shownPoints, shownLinks } = cloud.counts();
  const hidden = points - shownPoints;
  write(
    hidden
      ? [`节点 ${shownPoints}/${points}`, `关联 ${shownLinks}/${links}`, `已隐藏 ${hidden} 点`]
      : [`节点 ${points}`, `关联 ${links}`],
  );
}

/** Hits in hidden boards count too. */
export function writeHits(cloud: Cloud, hits: number): void {
  const { points, links } = cloud.counts();
  write([`节点 ${points}`, `关联 ${links}`, `命中 ${hits}`]);
}
