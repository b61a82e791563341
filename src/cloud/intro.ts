import { addressHas } from '../kit/address';
import { clearDarkness, hasArrived } from './subject-change';

/** ms */
const FADE_OUT = 1450;
const DARK_PAUSE = 400;

const root = document.documentElement;

function reveal(fade: string): void {
  const app = document.getElementById('app');
  if (!app) return;
  app.style.transition = fade;
  app.classList.add('reveal');
}

function leaveOnFirstPress(intro: HTMLElement): void {
  const leave = () => {
    window.removeEventListener('keydown', leave);
    window.removeEventListener('pointerdown', leave);
    intro.classList.add('exit');
    setTimeout(() => {
      intro.remove();
      root.classList.remove('intro-live');
      setTimeout(() => reveal(''), DARK_PAUSE);
    }, FADE_OUT);
  };
  window.addEventListener('keydown', leave);
  window.addEventListener('pointerdown', leave);
  if (performance.getEntriesByType('first-input').length > 0) leave(); // the press came before this script
}

/** Waits for the user's first press, unless the page was asked for at once or comes from another subject. */
export function startIntro(): void {
  const intro = document.getElementById('intro');
  if (!intro) return;
  if (addressHas('skip=1')) {
    intro.hidden = true;
    reveal('none');
  } else if (hasArrived()) {
    intro.hidden = true;
    reveal('opacity 0.8s ease');
    clearDarkness();
  } else if (!intro.hidden) {
    // a fatal start has already taken the intro away
    root.classList.add('intro-live');
    leaveOnFirstPress(intro);
  }
}
