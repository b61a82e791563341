import { element } from '../kit/element';

/** On a phone each part has a line of its own, and the dots between them aren't seen. */
export function writeStatus(parts: readonly string[]): void {
  const line = document.getElementById('statBar');
  if (!line) return;
  line.replaceChildren();
  for (const text of parts) {
    if (line.hasChildNodes()) line.append(element('i', '', ' · '));
    line.append(element('span', '', text));
  }
}
