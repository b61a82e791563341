/** Registers the offline cache, where the browser allows it; the outcome is in `__ycSW`. */
function register(): void {
  try {
    navigator.serviceWorker.register('sw.js').then(
      // where workers are blocked there may be none
      (registration?: ServiceWorkerRegistration) => {
        window.__ycSW = 'registered';
        // by itself the browser looks for a new version only when the page has long been quiet
        if (registration?.active) registration.update().catch(() => undefined); // offline there is none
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
