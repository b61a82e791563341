/** What is checked and changed in a formula between its reading and its drawing. */
import type { MmlNode } from '@mathjax/src/js/core/MmlTree/MmlNode.js';

const HARMFUL = /^(id|class|style|href|src|data-.*|on.*)$/i;
const COLOR = /^(math)?(color|background)$/i;

/** A token command may carry attributes of its own; none of them may reach the page's names, styles or links. */
export function dropHarmfulAttributes(root: MmlNode): void {
  root.walkTree((node: MmlNode) => {
    const own = node.attributes?.getAllAttributes();
    for (const [name, value] of Object.entries(own ?? {})) {
      const asksForFile = COLOR.test(name) && String(value).includes('('); // url(…) counts as a colour
      if (HARMFUL.test(name) || asksForFile) node.attributes.unset(name);
    }
  });
}

/** The typesetter marks what it could not read with an error node; such a formula keeps its source text. */
export function isReadable(root: MmlNode): boolean {
  let readable = true;
  root.walkTree((node: MmlNode) => {
    if (node.isKind('merror')) readable = false;
  });
  return readable;
}

/**
 * What `\ce` makes is one group, too. Its members take its place, so that a long equation can break: before + or =,
 * but not between a number and what it counts.
 */
export function openOnlyGroup(root: MmlNode): void {
  const [line] = root.childNodes;
  while (line?.childNodes.length === 1 && line.childNodes[0].isKind('TeXAtom')) {
    line.setChildren(line.childNodes[0].childNodes[0].childNodes);
    for (const member of line.childNodes) {
      if (member.isKind('mspace')) member.attributes.set('linebreak', 'nobreak');
    }
  }
}
