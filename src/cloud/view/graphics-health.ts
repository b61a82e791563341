/** No failure of the graphics may end in a silent black picture: each ends in words, most in a way out. */
import { messageOf } from '../../kit/message-of';
import { showFatal } from './fatal-panel';
import { watchContext } from './lost-context';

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

/** Before the first frame any script's fault may be the reason why none comes. */
function reportFaults(isStarting: () => boolean): void {
  window.addEventListener('error', ({ message, error, filename, lineno }) => {
    if (!isStarting() || !(message || error)) return; // a picture that failed to load is no script error
    const place = filename ? `\n${filename}:${lineno}` : '';
    showFatal(`启动失败:${message || '脚本错误'}${place}`);
  });
  window.addEventListener('unhandledrejection', ({ reason }) => {
    if (isStarting()) showFatal(`启动失败:${reason == null ? '异步错误' : messageOf(reason)}`);
  });
}

function awaitFirstFrame(isStarting: () => boolean): void {
  let waitingSince = performance.now();
  const watchdog = setInterval(() => {
    if (!isStarting()) {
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
}

export function watchGraphics(canvas: HTMLCanvasElement): GraphicsHealth {
  const context = watchContext(canvas);
  let hasDrawn = false;
  let failures = 0;
  reportFaults(() => !hasDrawn);
  awaitFirstFrame(() => !hasDrawn && !context.isLost());

  /** The tutor makes the page inert while it fills the window, laboratories included; not while it floats. */
  const page = document.getElementById('app');
  const isCovered = () => page?.inert === true;

  return {
    canDraw: () => !context.isLost() && !document.hidden && !isCovered(),
    frameDone() {
      if (hasDrawn) return;
      hasDrawn = true;
      context.forgetReloads();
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
