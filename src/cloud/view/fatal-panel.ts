const panel = () => document.getElementById('glError');

/** Says in place of the picture why there is none. */
export function showFatal(message: string): void {
  const element = panel();
  if (element) {
    element.textContent = message;
    element.hidden = false;
  }
  const app = document.getElementById('app');
  if (app) {
    app.style.transition = 'none';
    app.classList.add('reveal');
  }
  const intro = document.getElementById('intro');
  if (intro) intro.hidden = true;
  document.documentElement.classList.remove('intro-live');
  console.error(`[知识库] ${message}`);
}

export function hideFatal(): void {
  const element = panel();
  if (element) element.hidden = true;
}

/** A desktop window has no address bar to reload from. */
export function reloadOnClick(): void {
  panel()?.addEventListener('click', () => window.location.reload());
}
