/** The status line breaks between its parts only. */
export function writeStatus(parts: readonly string[]): void {
  const line = document.getElementById('statBar');
  if (!line) return;
  const pieces = parts.flatMap((text, i) => {
    const part = document.createElement('span');
    part.textContent = text;
    return i ? [' · ', part] : [part];
  });
  line.replaceChildren(...pieces);
}
