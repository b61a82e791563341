/** Brings demonstrations onto the canvas and sets them in motion. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { SceneDescriptor, UncheckedScene } from '../../canvas/scene';
import { asMeant } from './scene/meaning';
import { polarMismatch, validateScene } from './scene/validate';
import { parametersFrom } from './template-request';
import type { Toolbar } from './toolbar';

/** One of the canvas's own templates, filled with parameters. */
export interface TemplateDemonstration {
  mode: 'template';
  template: string;
  params?: unknown;
  caption: string;
}

/** A scene that the AI wrote. */
export interface SceneDemonstration {
  mode: 'scene';
  scene: unknown;
  caption: string;
}

export type Demonstration = TemplateDemonstration | SceneDemonstration;

interface PlayedTemplate {
  ok: true;
  name: string;
  objects: number;
}

interface PlayedScene {
  ok: true;
  objects: number;
  /** those of them that could be drawn */
  okObjects: number;
  /** those that no phase of the animation can draw */
  lost: number;
  /** ids that had to be mended */
  idFixed: number;
  /** the words speak of a polar curve that isn't there */
  mismatch: boolean;
}

interface Refusal {
  ok: false;
  err: string;
}

export interface Player {
  playTemplate(demonstration: TemplateDemonstration): PlayedTemplate | Refusal;
  playScene(demonstration: SceneDemonstration): PlayedScene | Refusal;
  /** what is on the canvas now */
  shown(): Demonstration | undefined;
}

/** `makeRoom` is called for each demonstration that comes onto the canvas. */
export function createPlayer(engine: DrawingCanvas, toolbar: Toolbar, makeRoom: () => void): Player {
  let latest: Demonstration | undefined;

  function load(scene: SceneDescriptor | UncheckedScene): void {
    engine.autoFitOnUpdate = true; // the user may have moved the view of the last one
    engine.clear();
    engine.update(scene);
  }

  function play(demonstration: Demonstration, line: string): void {
    latest = demonstration;
    makeRoom();
    toolbar.showCanvas();
    toolbar.say(line);
    engine.play();
  }

  return {
    playTemplate(demonstration) {
      const { template: wanted, params } = demonstration;
      const entry = window.YC_TEMPLATES?.manifest.find(({ id, name }) => id === wanted || name === wanted);
      const build = window.YC_TEMPLATES?.build[entry?.id ?? wanted];
      if (!build) return { ok: false, err: `模板不存在:${wanted}` };
      const name = entry?.name ?? wanted;
      load(build(entry ? parametersFrom(params, entry) : params));
      play(demonstration, `画布:《${name}》 播放中…`);
      return { ok: true, name, objects: engine.getState().objects };
    },

    playScene(demonstration) {
      const { scene, caption } = demonstration;
      const checked = validateScene(asMeant(scene, engine.calcConst));
      if (!checked.ok) return checked;
      load(checked.scene);
      const objects = engine.__xw.objects.length;
      // some grow from nothing
      const okObjects = engine.__xw.objects.filter(entry => entry._appears).length;
      if (!objects || okObjects * 2 < objects) {
        engine.clear();
        toolbar.refresh();
        const err = `图形无法绘制(有效图元 ${okObjects}/${objects},多为表达式或引用错误)`;
        return { ok: false, err };
      }
      const mismatch = polarMismatch(checked.scene, caption || (scene as { caption?: unknown }).caption);
      play(
        demonstration,
        mismatch ? '⚠ AI 未使用极坐标图元(r=f(θ)),画面可能与标注不符' : '画布:AI 现场生成 · 播放中…',
      );
      return { ok: true, objects, okObjects, lost: objects - okObjects, idFixed: checked.idFixed, mismatch };
    },

    shown: () => (engine.getState().objects ? latest : undefined),
  };
}
