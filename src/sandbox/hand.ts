/** What the player's hand holds. */
import type { Body, Glyph, World } from './world';

/** What a hand carries; a thing that it only turns stays in its place. */
export const carried = ({ grab }: World): Body | Glyph | undefined =>
  grab?.kind === 'body' || grab?.kind === 'letter' ? grab.held : undefined;

export const isHeld = (world: World, one: Body | Glyph): boolean => carried(world) === one;

/** Whether a hand holds or drags anything. */
export const isBusy = ({ grab, pillDrag, isTrashDragged }: World): boolean =>
  Boolean(grab || pillDrag || isTrashDragged);
