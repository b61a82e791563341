const SHOWN_FOR = 2600;
let hiding: ReturnType<typeof setTimeout> | undefined;

/** One line at the top of the page, gone after a moment; a second one replaces the first. */
export function showToast(text: string): void {
  const toast = document.getElementById('toast');
  if (!toast) return;
  toast.textContent = text;
  toast.hidden = false;
  clearTimeout(hiding);
  hiding = setTimeout(() => {
    toast.hidden = true;
  }, SHOWN_FOR);
}
