/**
 * Everything that one mounted sandbox consists of. World coordinates are pixels from the
 * stage's top left corner, x to the right, y downwards. The other files are functions on
 * these records; nothing of a sandbox lives outside them.
 */
import type { Achievements } from './achievements';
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
  bot: number;
  w: number;
}

/** Row of a handwritten fraction, or its line. */
export type Zone = 'num' | 'den' | 'left' | 'right' | 'bar';

/** One symbol: an element on the stage, and where it belongs. */
export interface Glyph extends Velocity {
  el: HTMLElement;
  ch: string;
  /** docked in the tray, loose on the stage, held by the pointer, or part of a body */
  state?: 'dock' | 'free' | 'grab' | 'mem';
  body: Body | null;
  /** place inside the body, before the body's turn and scale */
  sx: number;
  sy: number;
  /** place of a loose symbol */
  wx: number;
  wy: number;
  rot: number;
  w: number;
  h: number;
  m: InkMetrics;
  dead: boolean;
  /** made by the typesetter, not by the player */
  isStructural: boolean;
  fade?: number;
  zone?: Zone;
  temp?: number;
  /** seconds since it last shed particles near a black hole */
  shed: number;
  /** what only an arrow has */
  ray?: Ray;
  /** effects of arrows that it has felt */
  struck: Struck;
}

/** Circular motion: the drawing circles a point above the body. */
export interface Orbit {
  spin: number;
  age: number;
  R: number;
  /** growth of the ring and its opacity, 0 to 1 */
  k: number;
  e: number;
  gx: number;
  gy: number;
}

/** Two bodies circling their common centre; kept by one of them. */
export interface BinaryOrbit {
  by: Body;
  cmx: number;
  cmy: number;
  ang: number;
  rad: number;
  target: number;
  /** each one's share of the distance */
  rB: number;
  rP: number;
  w: number;
}

export interface BlackHole {
  /** 0 while it collapses, 1 once it is live */
  stage: 0 | 1;
  r: number;
  t: number;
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
  sq?: Glyph;
  bar?: Glyph;
  h2?: Glyph;
}

export interface HandwrittenFraction {
  bar: Glyph;
  /** the row that a dragged symbol would fall into */
  hi?: Zone;
  rowW?: Record<'num' | 'den' | 'left' | 'right', number>;
  glyphs: Glyph[];
}

export interface CardBox {
  left: number;
  right: number;
  top: number;
  bottom: number;
  cy: number;
}

export type GravityForm = 'schwarz' | 'well' | 'plain';

/** magnetic field, electric field, charge, current, plank; none for a body of letters */
export type BodyKind = 'B' | 'E' | 'q' | 'I' | 'T';

export interface Body extends Point, Velocity {
  th: number;
  sc: number;
  kind?: BodyKind;
  /** the single symbol of a field, charge or current */
  fg?: Glyph;
  fieldR: number;
  Bz: number;
  qsign: number;
  Isign: number;

  /** what is shown, and every symbol that joined */
  glyphs: Glyph[];
  mem: Glyph[];
  /** the symbol that the body grew from; it may be a member too */
  massG?: Glyph;
  st: StructuralSlots;
  div?: HandwrittenFraction;
  hw: number;
  hh: number;
  frac: boolean;

  // read off the letters
  mass: number;
  hasG: boolean;
  hasA: boolean;
  hasV: boolean;
  hasR: boolean;
  hasHalf: boolean;
  hasMu: boolean;
  hasC: boolean;
  hasGrav: boolean;
  vCount: number;
  cCount: number;
  rCount: number;
  /** 1 with g, a, μ, c or G; 2 with v, r or ½; else 0 */
  family: 0 | 1 | 2;
  gravMode: GravityForm;
  isSchwarzschild: boolean;
  isWell: boolean;
  /** the recognised formula */
  eq?: string;
  eqText?: string;
  /** which side of the formula is shown in full: 0 the right one, 1 the symbol on the left */
  paramSide: 0 | 1;

  eqState?: FormulaState;
  eqRead?: Readout;
  gas?: GasLaw;
  /** reports that a body makes once in its life */
  reported: Set<string>;
  temp?: number;
  evType?: string;
  card?: CardBox;
  pills: Pill[];
  struck: Struck;

  pop: number;
  orb?: Orbit;
  go?: BinaryOrbit;
  /** the body that keeps the pair */
  goB?: Body;
  explosion?: Explosion;
  /** scale and turn of the symbols while the body swells or collapses */
  infl: number;
  wob: number;
  bh?: BlackHole;
  bhFade?: number;
  shed: number;
  shatterBlast: boolean;
  /** the part of its velocity that its own g and a have given it since the last bounce */
  own: Velocity;
  copied: boolean;
  /** assembled by a script */
  draft: boolean;
}

/** What the pointer holds. */
export type Grab =
  | { kind: 'letter'; obj: Glyph; hold: Hold }
  | { kind: 'rotLetter'; obj: Glyph; hold: Hold }
  | { kind: 'body'; obj: Body; hold: Hold }
  | { kind: 'rot'; obj: Body; hold: Hold };

/** Where the object was taken, the latest sample of the pointer, and the hand's speed. */
export interface Hold {
  gx: number;
  gy: number;
  lx: number;
  ly: number;
  t: number;
  svx: number;
  svy: number;
}

export interface FragmentGlyph {
  el: HTMLElement;
  m: InkMetrics;
  w: number;
  h: number;
  sx: number;
  sy: number;
}

/** Lasting marks on a target. */
export interface Struck {
  /** latent heat taken up so far, and whether it has melted */
  heat?: number;
  melted?: boolean;
  brokenDown?: boolean;
}

/** A count-down: the seconds since it began. */
export interface Explosion {
  t: number;
}

export interface Finale {
  ph: 'pull' | 'suck' | 'shake' | 'fly';
  t: number;
  hole: Body;
  /** the bin's middle before it moved, and the hole's place */
  from: Point;
  at: Point;
  letters: { glyph: Glyph; target: Point }[];
}

export interface Pill {
  el: HTMLElement;
  value: HTMLElement;
  /** none for the temperature, which can't be set */
  glyph?: Glyph;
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
  sc: number;
  hw: number;
  hh: number;
  alpha: number;
  stoppedAt?: number;
}

export type FormulaState = Record<string, number | string | boolean | undefined>;

/** The constant of a body's gas, fixed when it is first needed. */
export interface GasLaw {
  K: number;
}

export type Readout = Record<string, number | string>;

/** Which output an arrow shows, and until when; times in seconds. */
export interface Ray {
  host?: Body;
  life: number;
  at?: Point;
  spark: number;
  waveT: number;
  photonT: number;
  /** when each kind of report was last made */
  reportedAt: Record<string, number>;
}

export interface FormulaEvent {
  seq: number;
  t: number;
  type: string;
  id: number;
  eq: string | null;
  data: Record<string, unknown> | null;
}

export interface Particle extends Point, Velocity {
  age: number;
  life: number;
  r: number;
  alpha: number;
}

export interface World {
  W: number;
  H: number;
  groundY: number;
  tWorld: number;
  ratio: number;
  elements: StageElements;
  canvas: CanvasRenderingContext2D;
  /** the stage's place on the page; read once a frame */
  origin?: DOMRect;

  bodies: Body[];
  freeL: Glyph[];
  formulas: FormulaFragment[];
  particles: Particle[];
  /** the tray's place, read once a frame: at the right edge, or on small screens over the stage's foot while it is open */
  trayBox?: CardBox;
  /** tray key to the tray's own symbol */
  tray: Map<string, Glyph>;
  glyphOf: Map<Element, Glyph>;

  pointer: Point;
  grab?: Grab;
  isTrashDragged: boolean;
  hoverB?: Body;
  hoverArrow?: Glyph;
  /** the body whose handwritten fraction shows a row */
  divHiB?: Body;
  pillDrag?: PillDrag;

  eqAcc: number;
  eqTime: number;
  events: { ring: FormulaEvent[]; seq: number };
  achievements: Achievements;
  log: OperationLog;

  shaking?: { a: number; d: number; t: number };
  finale?: Finale;
  say(text: string): void;
}
