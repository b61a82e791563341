/** No failure of the graphics may end in a silent black picture: each ends in words, most in a way out. */
import { sessionStore } from '../../kit/storage';
import { hideFatal, showFatal } from './fatal-panel';

/** Counts the reloads after a lost context that haven't led to a picture yet. */
const RELOADS_KEY = 'yc_gl_restore';
const MOST_RELOADS = 2;

/** ms of visible time */
const FIRST_FRAME_WITHIN = 8000;
const TICK = 1000;

const LOGGED_FAILURES = 2;
const FATAL_FAILURE = 30;

export interface GraphicsHealth {
  canDraw(): boolean;
  frameDone(): void;
  frameFailed(fault: unknown): void;
}

const messageOf = (fault: unknown): string => (fault as Error | null)?.message || String(fault);

export function watchGraphics(canvas: HTMLCanvasElement): GraphicsHealth {
  let contextLost = false;
  let firstFrameDone = false;
  let failures = 0;

  const tutor = document.getElementById('xiwang');
  const isTutorOpen = () => tutor?.hidden === false;
  let lostBehindTutor = false;

  /** The tutor makes the page inert while it fills the window, laboratories included; not while it floats. */
  const page = document.getElementById('app');
  const isCovered = () => page?.inert === true;

  canvas.addEventListener('webglcontextlost', () => {
    contextLost = true;
    lostBehindTutor = isTutorOpen();
    showFatal('显示上下文被系统回收(常见于切后台 / 驱动重置),正在尝试自动恢复…');
  });
  canvas.addEventListener('webglcontextrestored', () => {
    if (lostBehindTutor || isTutorOpen()) {
      // a reload would throw conversation and measurements away; the 3D library has brought the picture back
      contextLost = false;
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

  window.addEventListener('error', ({ message, error, filename, lineno }) => {
    if (firstFrameDone || !(message || error)) return; // a picture that failed to load is no script error
    const place = filename ? `\n${filename}:${lineno}` : '';
    showFatal(`启动失败:${message || '脚本错误'}${place}`);
  });
  window.addEventListener('unhandledrejection', ({ reason }) => {
    if (!firstFrameDone) showFatal(`启动失败:${reason == null ? '异步错误' : messageOf(reason)}`);
  });

  let waitingSince = performance.now();
  const watchdog = setInterval(() => {
    if (firstFrameDone || contextLost) {
      clearInterval(watchdog);
    } else if (document.hidden) {
      waitingSince = performance.now();
    } else if (performance.now() - waitingSince > FIRST_FRAME_WITHIN) {
      clearInterval(watchdog);
      showFatal(
        '画面 8 秒没有出现:可能是 WebGL 初始化失败、显卡驱动异常或脚本未加载。\n点此重试;反复失败请更新显卡驱动 / Edge WebView2 运行时。',
      );
    }
  }, TICK);

  return {
    canDraw: () => !contextLost && !document.hidden && !isCovered(),
    frameDone() {
      if (firstFrameDone) return;
      firstFrameDone = true;
      sessionStore.remove(RELOADS_KEY);
    },
    frameFailed(fault) {
      failures++;
      if (failures <= LOGGED_FAILURES) console.error(`[知识云] 渲染循环异常:${messageOf(fault)}`);
      if (failures === FATAL_FAILURE) {
        showFatal(`3D 渲染反复出错,画面已停止刷新。\n${messageOf(fault)}\n点此重试。`);
      }
    },
  };
}
