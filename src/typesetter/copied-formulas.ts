const formulaAround = (node: Node): Element | null =>
  (node instanceof Element ? node : node.parentElement)?.closest('mjx-container') ?? null;

/** What is selected, with formulas at its ends whole. */
function wholeFormulas(selection: Selection): Range {
  const range = selection.getRangeAt(0).cloneRange();
  const first = formulaAround(range.startContainer);
  const last = formulaAround(range.endContainer);
  const endsBefore = last === range.endContainer && range.endOffset === 0;
  if (first) range.setStartBefore(first);
  if (last && endsBefore) range.setEndBefore(last);
  else if (last) range.setEndAfter(last);
  return range;
}

/** A formula is a picture: copied text holds its source in its place. */
export function copySources(event: ClipboardEvent): void {
  const selection = document.getSelection();
  if (!selection?.rangeCount || selection.isCollapsed || !event.clipboardData) return;
  const range = wholeFormulas(selection);
  const formulas = [...document.querySelectorAll<HTMLElement>('mjx-container[data-source]')];
  const copied = formulas.filter(formula => range.intersectsNode(formula));
  if (!copied.length) return;
  const { anchorNode, anchorOffset, focusNode, focusOffset } = selection;
  const replaced = copied.map(formula => {
    const spoken = formula.querySelector<HTMLElement>('mjx-spoken')!;
    const source = document.createElement('span');
    source.textContent = formula.dataset.source!;
    spoken.style.display = 'none';
    formula.append(source);
    return { spoken, source };
  });
  selection.removeAllRanges();
  selection.addRange(range);
  event.clipboardData.setData('text/plain', String(selection));
  for (const { spoken, source } of replaced) {
    spoken.style.display = '';
    source.remove();
  }
  selection.setBaseAndExtent(anchorNode!, anchorOffset, focusNode!, focusOffset);
  event.preventDefault();
}
