/** Turns the latest question and its answer into a moving picture. */
import { storedKey } from '../../kit/ai-choice';
import { readAiJson } from '../../kit/ai-json';
import { askAi } from '../chat/ask-ai';
import type { Bubbles } from '../chat/bubbles';
import { contextLine } from '../context';
import type { Conversation } from '../conversation';
import { onClick, type PanelElements } from '../elements';
import { note } from '../host-log';
import { polarMismatch, validateScene } from '../scene/validate';
import { dispatcherRules } from './protocol';
import type { Toolbar } from './toolbar';

const NOT_READY = '画布引擎未就绪';

type SceneResult =
  | { ok: true; objects: number; okObjects: number; idFixed: number; mismatch: boolean }
  | { ok: false; err: string };

export interface Demonstrations {
  request(): Promise<void>;
  applyScene(scene: unknown, caption?: unknown): SceneResult;
  applyTemplate(id: string, params: unknown): { ok: true; name: string } | { ok: false; err: string };
  /** tells the tutor what the student sees moving; empty where nothing is drawn */
  described(): string;
}

interface Answer {
  mode?: string;
  reason?: string;
  scene?: { objects?: unknown; defs?: unknown };
  template?: string;
  params?: unknown;
  caption?: unknown;
}

const count = (list: unknown) => (Array.isArray(list) ? list.length : 0);

export function createDemonstrations(
  conversation: Conversation,
  { ask, stage }: PanelElements,
  bubbles: Bubbles,
  toolbar: Toolbar,
  askForKey: () => void,
  makeRoom: () => void,
): Demonstrations {
  const { engine, say } = toolbar;
  let drawing: Answer | null = null;

  const drawn = () => (toolbar.objectCount() ? drawing : null);

  function applyScene(raw: unknown, caption?: unknown): SceneResult {
    if (!engine) return { ok: false, err: NOT_READY };
    const checked = validateScene(raw);
    if (!checked.ok) return checked;
    engine.autoFitOnUpdate = true; // the user may have moved the view of the last one
    engine.clear();
    engine.update(checked.scene);
    const { objects } = engine.__xw;
    const drawn = objects.filter(entry => entry._ok).length;
    if (!objects.length || drawn * 2 < objects.length) {
      engine.clear();
      const err = `图形无法绘制(有效图元 ${drawn}/${objects.length},多为表达式或引用错误)`;
      return { ok: false, err };
    }
    makeRoom();
    toolbar.showCanvas();
    engine.play();
    const mismatch = polarMismatch(checked.scene, caption);
    return { ok: true, objects: objects.length, okObjects: drawn, idFixed: checked.idFixed, mismatch };
  }

  function applyTemplate(id: string, params: unknown): ReturnType<Demonstrations['applyTemplate']> {
    if (!engine) return { ok: false, err: NOT_READY };
    const builder = window.YC_TEMPLATES?.build[id];
    if (!builder) return { ok: false, err: `模板不存在:${id}` };
    const name = window.YC_TEMPLATES!.manifest.find(entry => entry.id === id)?.name ?? id;
    const scene = builder(params ?? {});
    engine.autoFitOnUpdate = true;
    engine.clear();
    engine.update(scene);
    makeRoom();
    toolbar.showCanvas();
    say(`画布:《${name}》 播放中…`);
    engine.play();
    return { ok: true, name };
  }

  const lines = (...texts: unknown[]) =>
    texts
      .map(text => String(text ?? '').trim())
      .filter(Boolean)
      .join('\n');

  function showScene({ scene, caption }: Answer): void {
    const raw = count(scene?.objects) + count(scene?.defs);
    const result = applyScene(scene, caption);
    if (!result.ok) {
      note(`DEMO:scene FAIL raw=${raw} err=${result.err}`);
      throw new Error(result.err);
    }
    const { objects, okObjects, idFixed, mismatch } = result;
    const missing = mismatch ? ' MISMATCH=polar-missing' : '';
    note(`DEMO:scene ok raw=${raw} objs=${objects} okObjs=${okObjects} idFixed=${idFixed}${missing}`);
    say(mismatch ? '⚠ AI 未使用极坐标图元(r=f(θ)),画面可能与标注不符' : '画布:AI 现场生成 · 播放中…');
    const mended = idFixed ? `(已自动修正 ${idFixed} 个不规范 id)` : '';
    bubbles.add(
      'ai',
      lines(
        `🎬 已按题意现场生成动态演示(${okObjects} 个图元)${mended}`,
        caption,
        mismatch
          ? '⚠ 注意:本次演示的标注提到极坐标(玫瑰线/心形线/螺线等),但画面里没有 r=f(θ) 图元,图形可能与标注不符 —— 可在左上角表达式栏输入 r=cos(3θ) 自己画一朵核对。'
          : '',
        '(画布:播放 / 暂停 / 步进 / 重置;自由点可直接拖动)',
      ),
    );
  }

  function showTemplate({ template, params, caption }: Answer): void {
    const result = applyTemplate(template!, params);
    if (!result.ok) throw new Error(result.err);
    note(`DEMO:template id=${template} objs=${toolbar.objectCount()}`);
    const hint = '(画布:播放 / 暂停 / 步进 / 重置;拖动自由点可微调)';
    bubbles.add('ai', lines(`🎬 已生成动态演示《${result.name}》`, caption, hint));
  }

  function showNone(reason: string | undefined): void {
    say('画布:未生成');
    note(`DEMO:none reason=${(reason || '(未给出)').slice(0, 90)}`);
    bubbles.add(
      'ai',
      reason
        ? `当前问题暂不适用内置动态模板:${reason}`
        : '当前问题暂不适用内置动态模板(演示调度未给出原因)。',
    );
  }

  let busy = false;
  async function request(): Promise<void> {
    if (busy) return;
    if (!engine) {
      bubbles.add('err', NOT_READY);
      return;
    }
    const key = storedKey();
    if (!key) {
      askForKey();
      return;
    }
    const latest = conversation.entries.findLast(entry => entry.role === 'user')?.content;
    const question = conversation.lastQuestion || ask.value || latest || '';
    const answer = conversation.lastAnswer || '(无)';
    busy = true;
    stage.classList.add('xw-awaited'); // an empty canvas is low: the picture is fitted into its full height
    say('AI 调度中…');
    note(`DEMO:start ask=${question.slice(0, 50)}`);
    try {
      const rules = dispatcherRules(window.YC_TEMPLATES?.manifest ?? []);
      const onCanvas = drawn()
        ? `\n画布上现在的图(提问若是要修改它,就在它上面改):${JSON.stringify(drawn())}`
        : '';
      const content = `最近提问:${question}\nAI 回答:${answer}\n${contextLine()}${onCanvas}`;
      const asked = askAi(
        [
          { role: 'system', content: rules },
          { role: 'user', content },
        ],
        key,
        { json: true, max_tokens: 4000, temperature: 0.2 },
      );
      const reply = readAiJson(await bubbles.during(asked)) as Answer;
      if (reply.mode === 'none') showNone(reply.reason);
      else if (reply.mode === 'scene') showScene(reply);
      else if (reply.mode === 'template' && reply.template) showTemplate(reply);
      else throw new Error('AI 调度格式异常');
      if (reply.mode !== 'none') drawing = reply;
    } catch (fault) {
      const reason = (fault as Error).message || '未知错误';
      say('画布:生成失败');
      note(`DEMO:fail ${reason}`);
      bubbles.add('err', `动态演示生成失败:${reason}`);
    } finally {
      busy = false;
      stage.classList.remove('xw-awaited');
    }
  }

  onClick('xwDemoBtn', () => void request());
  return {
    request,
    applyScene,
    applyTemplate,
    described() {
      const shown = drawn();
      if (!shown) return '';
      return `画布上正在播放动态演示「${shown.caption || shown.template || '示意图'}」。学生说"慢一点""再画一条"这类话时,指的多半是这幅图:请他再点一次「🎬 动态演示」,图会按他的话修改。`;
    },
  };
}
