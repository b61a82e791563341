/** Registers the offline cache, where the browser allows it; the outcome is in `__ycSW`. */
function register(): void {
  try {
    navigator.serviceWorker.register('sw.js').then(
      () => {
        window.__ycSW = 'registered';
      },
      (fault?: Error) => {
        window.__ycSW = `failed:${fault?.name || 'error'}`;
      },
    );
  } catch {
    window.__ycSW = 'threw';
  }
}

window.__ycSW = 'unsupported';
if ('serviceWorker' in navigator) {
  if (window.isSecureContext === false) window.__ycSW = 'insecure-context';
  else if (document.readyState === 'complete') register();
  else window.addEventListener('load', register);
}
