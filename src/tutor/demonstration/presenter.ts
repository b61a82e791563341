/** Shows what the AI has answered: on the canvas, and in the chat in words. */
import { isRecord } from '../../kit/kinds-of-value';
import { STACKED } from '../../kit/narrow-screen';
import type { Board } from '../board';
import type { Bubbles } from '../bubbles';
import type { SceneDemonstration, TemplateDemonstration } from '../canvas/player';
import { logToHost } from '../host-log';
import type { Reply } from './reply';

const POLAR_MISSING =
  '⚠ 注意:本次演示的标注提到极坐标(玫瑰线/心形线/螺线等),但画面里没有 r=f(θ) 图元,图形可能与标注不符 —— 可在左上角表达式栏输入 r=cos(3θ) 自己画一朵核对。';

const lines = (...texts: string[]): string => texts.filter(Boolean).join('\n');

/** The canvas stands to the right of the chat, or above it. */
const howToPlay = (movable: string): string =>
  `(${window.matchMedia(STACKED).matches ? '' : '右栏'}画布:播放 / 暂停 / 步进 / 重置;${movable})`;

const lengthOf = (list: unknown): number => (Array.isArray(list) ? list.length : 0);

/** of a scene as it came */
function entryCount(scene: unknown): number {
  const { defs, objects } = isRecord(scene) ? scene : {};
  return lengthOf(defs) + lengthOf(objects);
}

function missing(lost: number, isWhole: boolean): string {
  const faults = [isWhole ? '' : 'AI 没能把图写完', lost ? `有 ${lost} 个图元没能画出` : ''].filter(Boolean);
  return faults.length ? `⚠ 图不完整:${faults.join(',')}。可以再点一次「🎬 动态演示」重画。` : '';
}

/** The presenter throws what the user should know of a demonstration that can't be shown. */
export function createPresenter({ toolbar, player }: Board, bubbles: Bubbles): (reply: Reply) => void {
  function presentScene(demonstration: SceneDemonstration, isWhole: boolean): void {
    const { scene, caption } = demonstration;
    const result = player.playScene(demonstration);
    if (!result.ok) {
      logToHost(`DEMO:scene FAIL raw=${entryCount(scene)} err=${result.err}`);
      throw new Error(result.err);
    }
    const { objects, okObjects, lost, idFixed, mismatch } = result;
    logToHost(
      `DEMO:scene ok raw=${entryCount(scene)} objs=${objects} okObjs=${okObjects} idFixed=${idFixed}` +
        (mismatch ? ' MISMATCH=polar-missing' : ''),
    );
    const mended = idFixed ? `(已自动修正 ${idFixed} 个不规范 id)` : '';
    bubbles.add(
      'ai',
      lines(
        `🎬 已按题意现场生成动态演示(${okObjects} 个图元)${mended}`,
        caption,
        mismatch ? POLAR_MISSING : '',
        howToPlay('自由点可直接拖动'),
      ),
      missing(lost, isWhole),
    );
  }

  function presentTemplate(demonstration: TemplateDemonstration): void {
    const result = player.playTemplate(demonstration);
    if (!result.ok) throw new Error(result.err);
    logToHost(`DEMO:template id=${demonstration.template} objs=${result.objects}`);
    bubbles.add(
      'ai',
      lines(`🎬 已生成动态演示《${result.name}》`, demonstration.caption, howToPlay('拖动自由点可微调')),
    );
  }

  function presentNothing(reason: string): void {
    toolbar.say('画布:未生成');
    logToHost(`DEMO:none reason=${(reason || '(未给出)').slice(0, 90)}`);
    bubbles.add(
      'ai',
      reason
        ? `当前问题暂不适用内置动态模板:${reason}`
        : '当前问题暂不适用内置动态模板(演示调度未给出原因)。',
    );
  }

  return ({ choice, isWhole }) => {
    if (choice.mode === 'scene') presentScene(choice, isWhole);
    else if (choice.mode === 'template') presentTemplate(choice);
    else presentNothing(choice.reason);
  };
}
