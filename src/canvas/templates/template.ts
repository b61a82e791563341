/** A template of the drawing canvas: the lines by which the tutor's AI chooses it, and its way to a scene. */
import type { SceneDescriptor } from '../scene';
import { look } from './entries';
import { Given, type Parameter, type Values } from './parameters';

/** What the AI reads. */
export interface TemplateEntry {
  id: string;
  name: string;
  desc: string;
  params: Parameter[];
}

export interface Template extends TemplateEntry {
  /** whatever is given */
  build(values?: unknown): SceneDescriptor;
}

export const template = <Key extends string>({
  build,
  ...entry
}: TemplateEntry & {
  params: Parameter<Key>[];
  build(given: Given<Key>): SceneDescriptor;
}): Template => ({
  ...entry,
  build(values) {
    const scene = build(new Given(entry.params, (values || {}) as Values));
    const { id } = scene.objects!.find(object => object.id.endsWith('legend'))!;
    return { ...scene, looks: [...(scene.looks ?? []), look(id, { caption: true })] };
  },
});
