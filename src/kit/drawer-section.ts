/** A click anywhere on its head folds and unfolds a section of the side drawer. */
export function foldByHead(head: Element): void {
  head.addEventListener('click', () => {
    const isFolded = head.parentElement!.classList.toggle('collapsed');
    head.ariaExpanded = String(!isFolded);
    if (!isFolded) head.parentElement!.scrollIntoView({ block: 'nearest' });
  });
}
