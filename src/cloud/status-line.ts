import { element } from '../kit/element';

/** The status line breaks between its parts only. */
export function writeStatus(parts: readonly string[]): void {
  const line = document.getElementById('statBar');
  if (!line) return;
  const pieces = parts.flatMap((text, i) => [i ? ' · ' : '', element('span', '', text)]);
  line.replaceChildren(...pieces);
}
