import { addressHas } from '../kit/address';
import { usesFingers } from '../kit/narrow-screen';
import { sessionStore } from '../kit/storage';

/** ms */
const FADE_OUT = 1450;
const DARK_PAUSE = 400;
const MASK_STAYS = 600;

const root = document.documentElement;

function reveal(fade: string): void {
  const app = document.getElementById('app');
  if (!app) return;
  app.style.transition = fade;
  app.classList.add('reveal');
}

/** The page left for another subject ended dark; the new one begins dark and clears. */
function clearMask(): void {
  const mask = document.getElementById('xmask');
  if (!mask) return;
  mask.style.cssText = 'opacity: 1; pointer-events: auto; transition: none';
  mask.getBoundingClientRect(); // applied now, so that the fade starts from full darkness
  setTimeout(() => {
    mask.style.cssText = 'opacity: 0; transition: opacity 1.2s ease';
  }, MASK_STAYS);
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
}

/** Waits for the user's first press, unless the page was asked for at once or comes from another subject. */
export function startIntro(): void {
  const intro = document.getElementById('intro');
  if (!intro) return;
  if (addressHas('skip=1')) {
    intro.hidden = true;
    reveal('none');
  } else if (sessionStore.read('yc_xin') === '1' || addressHas('subject=')) {
    sessionStore.remove('yc_xin');
    intro.hidden = true;
    reveal('opacity 0.8s ease');
    clearMask();
  } else if (!intro.hidden) {
    // a fatal start has already taken the intro away
    root.classList.add('intro-live');
    const hint = intro.querySelector('.intro-hint');
    if (hint && usesFingers()) hint.textContent = '轻触屏幕进入';
    leaveOnFirstPress(intro);
  }
}
