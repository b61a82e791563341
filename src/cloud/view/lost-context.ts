import { sessionStore } from '../../kit/storage';
import { hideFatal, showFatal } from './fatal-panel';

/** Counts the reloads after a lost context that haven't led to a picture yet. */
const RELOADS_KEY = 'yc_gl_restore';
const MOST_RELOADS = 2;

/** The system may take the graphics memory away at any time, and give it back later. */
interface GraphicsContext {
  isLost(): boolean;
  /** a reload has brought the picture back: the next loss may reload again */
  forgetReloads(): void;
}

export function watchContext(canvas: HTMLCanvasElement): GraphicsContext {
  const tutor = document.getElementById('xiwang');
  const isTutorOpen = () => tutor?.hidden === false;
  let isLost = false;
  let lostBehindTutor = false;

  canvas.addEventListener('webglcontextlost', () => {
    isLost = true;
    lostBehindTutor = isTutorOpen();
    showFatal('显示上下文被系统回收(常见于切后台 / 驱动重置),正在尝试自动恢复…');
  });
  canvas.addEventListener('webglcontextrestored', () => {
    if (lostBehindTutor || isTutorOpen()) {
      // a reload would throw conversation and measurements away; the 3D library has brought the picture back
      isLost = false;
      hideFatal();
      return;
    }
    const reloads = Number.parseInt(sessionStore.read(RELOADS_KEY) ?? '', 10) || 0;
    if (reloads < MOST_RELOADS) {
      sessionStore.write(RELOADS_KEY, String(reloads + 1));
      window.location.reload();
    } else {
      showFatal('3D 显示被系统反复回收,已停止自动恢复。\n请关闭其它占用显存的程序,然后重开本页。');
    }
  });
  return { isLost: () => isLost, forgetReloads: () => sessionStore.remove(RELOADS_KEY) };
}
