/**
 * Everything that one mounted sandbox consists of. World coordinates are pixels from the
 * stage's top left corner, x to the right, y downwards. The other files are functions on
 * these records; nothing of a sandbox lives outside them.
 */
import type { Achievements } from './achievements';
import type { FormulaEntry } from './formulas/table';
import type { OperationLog } from './operation-log';
import type { StageElements } from './stage-elements';

export interface Point {
  x: number;
  y: number;
}

export interface Velocity {
  vx: number;
  vy: number;
}

/** Ink of a symbol: its edges measured from the middle of its line, and the width it takes. */
export interface InkMetrics {
  top: number;
  bottom: number;
  w: number;
}

/** Row of a handwritten fraction, or its line. */
export type Zone = 'num' | 'den' | 'left' | 'right' | 'bar';

/** One symbol: an element, where it belongs, and its place on the stage while it is loose. */
export interface Glyph extends Point, Velocity {
  el: HTMLElement;
  ch: string;
  /** docked in the tray, loose on the stage, held by the pointer, or part of a body */
  state?: 'dock' | 'free' | 'grab' | 'member';
  body: Body | null;
  /** place inside the body, before the body's turn and scale */
  sx: number;
  sy: number;
  turn: number;
  w: number;
  h: number;
  ink: InkMetrics;
  /** made by the typesetter, not by the player */
  isStructural: boolean;
  fade?: number;
  zone?: Zone;
  temp?: number;
  /** seconds since it last shed particles near a black hole */
  shed: number;
  /** what only an arrow has */
  ray?: Ray;
  /** ms; the log takes only some of an arrow's turns */
  turnLoggedAt?: number;
  /** effects of arrows that it has felt */
  struck: Struck;
}

/** Circular motion: the drawing circles a point above the body. */
interface Orbit {
  spin: number;
  age: number;
  radius: number;
  /** growth of the ring and its opacity, 0 to 1 */
  growth: number;
  opacity: number;
  drawnX: number;
  drawnY: number;
}

/** Two bodies circling their common centre; kept by one of them. */
export interface BinaryOrbit {
  partner: Body;
  centreX: number;
  centreY: number;
  angle: number;
  radius: number;
  target: number;
  /** each one's share of the distance */
  ownShare: number;
  partnerShare: number;
  turningRate: number;
}

interface BlackHole {
  /** 0 while it collapses, 1 once it is live */
  stage: 0 | 1;
  r: number;
  age: number;
  spin: number;
  fade?: number;
  /** seconds until it takes the next symbols out of the tray */
  nextMeal?: number;
}

/** Glyphs that the typesetter adds to a body: brackets, plus, square, fraction line, the 2 of 2GM/c². */
export interface StructuralSlots {
  open?: Glyph;
  plus?: Glyph;
  close?: Glyph;
  square?: Glyph;
  bar?: Glyph;
  leadingTwo?: Glyph;
}

export interface HandwrittenFraction {
  bar: Glyph;
  /** the row that a dragged symbol would fall into */
  preview?: Zone;
  rowWidths?: Record<'num' | 'den' | 'left' | 'right', number>;
}

export interface Box {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

export type GravityForm = 'schwarz' | 'well' | 'plain';

/** magnetic field, electric field, charge, current, plank; none for a body of letters */
type BodyKind = 'B' | 'E' | 'q' | 'I' | 'T';

export interface Body extends Point, Velocity {
  turn: number;
  scale: number;
  kind?: BodyKind;
  /** the single symbol of a field, charge or current, and its sign: lines towards the viewer, positive, to the right */
  fieldGlyph?: Glyph;
  sign: 1 | -1;

  /** what is shown, and every symbol that joined */
  glyphs: Glyph[];
  members: Glyph[];
  /** the symbol that the body grew from; it may be a member too */
  baseGlyph?: Glyph;
  slots: StructuralSlots;
  handwritten?: HandwrittenFraction;
  /** half the width and half the height of its box, before its turn */
  hw: number;
  hh: number;
  /** written with a fraction line, its own or the player's */
  isFraction: boolean;

  /** what its members are, and what they make of it */
  letters: readonly string[];
  mass: number;
  /** g, a, μ, c and G push or bind; v, r and ½ belong to what moves */
  family?: 'force' | 'motion';
  gravity: GravityForm;
  /** the textbook formula that its letters make */
  formula?: FormulaEntry;
  /** which side of the formula is shown in full: 0 the right one, 1 the symbol on the left */
  shownSide: 0 | 1;

  /** its quantities, and what its card reads */
  formulaState?: FormulaState;
  /** the quantities that have been set since the formula's latest step */
  justSet: Set<string>;
  readout?: Readout;
  /** reports that a body makes once in its life */
  reported: Set<string>;
  temp?: number;
  latestEvent?: string;
  card?: Box & { cy: number };
  pills: Pill[];
  struck: Struck;

  /** 1 when something has just joined, falling to 0 */
  pop: number;
  orbit?: Orbit;
  pair?: BinaryOrbit;
  /** the body that keeps the pair */
  pairKeeper?: Body;
  /** seconds since mc² has begun to swell */
  fuse?: number;
  /** scale and turn of the symbols while the body swells or collapses */
  swelling: number;
  wobble: number;
  hole?: BlackHole;
  /** opacity near a black hole, and seconds since it last shed particles there */
  holeFade?: number;
  shed: number;
  /** a blast has hit it: it breaks in the next step */
  shatterBlast: boolean;
  /** a copy of mc² doesn't burst */
  copied: boolean;
  /** assembled by a script */
  draft: boolean;
  /** it stood there before the tray came up over it */
  isCovered: boolean;
}

export type HoleBody = Body & { hole: BlackHole };
export type FormulaBody = Body & { formula: FormulaEntry };
/** a field, a charge or a current */
export type FieldBody = Body & { fieldGlyph: Glyph };
export type Arrow = Glyph & { ray: Ray };

/** What the pointer holds. */
export type Grab =
  | { kind: 'letter'; held: Glyph; hold: Hold }
  | { kind: 'turnArrow'; held: Glyph; hold: Hold }
  | { kind: 'body'; held: Body; hold: Hold }
  | { kind: 'turnBody'; held: Body; hold: Hold };

/** Where the object was taken, the latest sample of the pointer, and the hand's speed. */
export interface Hold {
  offsetX: number;
  offsetY: number;
  lastX: number;
  lastY: number;
  t: number;
  handX: number;
  handY: number;
}

/** A press on a body, which may become the first of two taps. */
interface Tap extends Point {
  body: Body;
  glyph?: Glyph;
  /** when the finger left, ms */
  endedAt?: number;
}

export interface FragmentGlyph {
  el: HTMLElement;
  ink: InkMetrics;
  w: number;
  h: number;
  sx: number;
  sy: number;
}

/** Lasting marks on a target. */
interface Struck {
  /** latent heat taken up so far, and whether it has melted */
  heat?: number;
  melted?: boolean;
  brokenDown?: boolean;
}

export interface Finale {
  phase: 'pull' | 'suck' | 'shake' | 'fly';
  t: number;
  hole: HoleBody;
  /** the bin's middle before it moved, and the hole's place */
  from: Point;
  at: Point;
  letters: { glyph: Glyph; target: Point }[];
}

export interface Pill {
  el: HTMLElement;
  value: HTMLElement;
  /** none for the temperature and for the value of an unwritten left side, which can't be set */
  glyph?: Glyph;
  /** Ek, Ep or F₁ */
  side?: string;
}

export interface PillDrag {
  pill: Pill;
  body: Body;
  ch: string;
  startX: number;
  startVal: number;
  moved: boolean;
}

export interface FormulaFragment extends Point, Velocity {
  age: number;
  glyphs: FragmentGlyph[];
  bar: { x1: number; x2: number; y: number };
  scale: number;
  hw: number;
  hh: number;
  alpha: number;
  stoppedAt?: number;
}

export type FormulaState = Record<string, number | string | boolean | undefined>;

type Readout = Record<string, number | string>;

/** Which output an arrow shows, and until when; times in seconds. */
interface Ray {
  host?: Body;
  life: number;
  at?: Point;
  spark: number;
  waveT: number;
  photonT: number;
  /** when each kind of report was last made */
  reportedAt: Record<string, number>;
}

interface FormulaEvent {
  seq: number;
  t: number;
  type: string;
  id: number;
  eq: string | null;
  data: Record<string, unknown> | null;
}

interface Particle extends Point, Velocity {
  age: number;
  life: number;
  r: number;
  alpha: number;
}

export interface World {
  width: number;
  height: number;
  groundY: number;
  time: number;
  pixelRatio: number;
  elements: StageElements;
  canvas: CanvasRenderingContext2D;
  /** the stage's place on the page; read once a frame */
  origin?: DOMRect;

  bodies: Body[];
  looseGlyphs: Glyph[];
  fragments: FormulaFragment[];
  particles: Particle[];
  /** the tray's place, read once a frame: at the right edge, or on small screens over the stage's foot while it is open */
  trayBox?: Box;
  /** the tray's upper edge one frame ago */
  trayTop?: number;
  /** the toolbar's place, measured with the stage */
  toolbar?: Box;
  /** tray key to the tray's own symbol */
  tray: Map<string, Glyph>;
  glyphOf: Map<Element, Glyph>;

  pointer: Point;
  grab?: Grab;
  tap?: Tap;
  isTrashDragged: boolean;
  hoveredBody?: Body;
  hoveredArrow?: Glyph;
  /** the body whose handwritten fraction shows a row */
  previewedBody?: Body;
  pillDrag?: PillDrag;

  /** seconds that the formulas still have to run, and have run */
  unsteppedTime: number;
  formulaTime: number;
  events: { ring: FormulaEvent[]; seq: number };
  achievements: Achievements;
  log: OperationLog;

  /** px, and seconds in all and so far */
  shaking?: { strength: number; duration: number; t: number };
  finale?: Finale;
  say(text: string): void;
}
