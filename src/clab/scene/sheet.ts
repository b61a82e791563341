/**
 * The sheet that every ionic reaction fills: head line, apparatus, readings, remarks and record.
 * It finds the arrangement that gives the apparatus the most room on the stage at hand.
 */

import type { DrawContext } from '../../bench/contract';
import type { ObservationRow } from '../contract';
import { clamp } from '../kit/figures';
import { COLORS, type Pen, type Point, penOf, type TextStyle } from './pen';
import { fittingLine, type RecordFields, recordHeading, recordText } from './record';

export interface Reading {
  label: string;
  value: string;
  color?: string;
}

export interface Remark {
  text: string;
  color?: string;
}

/** Names a part of the apparatus, in a column beside it. */
export interface Label {
  /** what it points at, in units of the scene */
  at: Point;
  /** without a line to it */
  loose?: boolean;
  text: string;
  color?: string;
  bold?: boolean;
  /** of the apparatus; right when absent */
  side?: 'left' | 'right';
}

/** The apparatus, on a field of its own size that is scaled as a whole. */
export interface Scene {
  width: number;
  height: number;
  paint(pen: Pen): void;
  /** they keep clear of each other and of the apparatus */
  labels?: readonly Label[];
}

/** A scale or a comparison in bars, as wide as the readings. Lengths are CSS pixels. */
export interface Gauge {
  height: number;
  paint(pen: Pen, width: number): void;
}

export interface Sheet {
  title: string;
  tag?: string;
  /** head of the panel that holds the apparatus */
  panel?: string;
  panelTag?: string;
  scene: Scene;
  gauge?: Gauge;
  readings?: readonly Reading[];
  remarks?: readonly Remark[];
  record?: RecordFields;
  /** below the record, where there is room for it */
  footnote?: string;
}

interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** A part that fills the width it is given: how high it gets, and its painting. */
interface Block {
  height: number;
  paint(x: number, y: number): void;
}

const GAP = 8;
const CELL_GAP = 12;
const FOOTNOTE = 18;
/** narrowest gauge that holds its texts */
const GAUGE_WIDTH = 210;
const SMALLEST_SCALE = 0.1;
const LARGEST_SCALE = 2;
const LABEL_SIZE = 12;
/** from the apparatus to its labels */
const LEADER = 26;

/** Words, numbers and formulas stay whole, and no line begins with a closing mark. */
const PIECES = /(?:[\w.,:+\-/%=×·()[\]{}₀-₉⁰¹²³⁴-⁹⁺⁻↑↓]+|.)[，。；：、）！？」》]*/gu;

export function wrapped(pen: Pen, text: string, width: number, style: TextStyle): string[] {
  const lines = [''];
  for (const piece of text.match(PIECES) ?? []) {
    const longer = lines.at(-1)! + piece;
    if (lines.at(-1) && pen.widthOf(longer, style) > width) lines.push(piece);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}

interface ReadingStyles {
  label: TextStyle;
  value: TextStyle;
}

/** Label above value where there is room, else both in one line. */
const readingStyles = (roomy: boolean): ReadingStyles => ({
  label: { size: roomy ? 12 : 11, color: COLORS.grey },
  value: { size: roomy ? 15 : 12, bold: true },
});

/** What the widest reading takes, with the gap to the next one. */
function cellWidth(pen: Pen, readings: readonly Reading[], roomy: boolean): number {
  const { label, value } = readingStyles(roomy);
  const widths = readings.map(one => {
    const [above, below] = [pen.widthOf(one.label, label), pen.widthOf(one.value, value)];
    return roomy ? Math.max(above, below) : above + 6 + below;
  });
  return Math.max(0, ...widths) + CELL_GAP;
}

/** As many columns as fit; the last readings give way where lines are scarce. */
function readingsBlock(
  pen: Pen,
  all: readonly Reading[],
  width: number,
  roomy: boolean,
  mostLines: number,
): Block {
  const { label, value } = readingStyles(roomy);
  const cell = cellWidth(pen, all, roomy);
  const most = Math.max(1, Math.min(all.length, Math.floor((width + CELL_GAP) / cell)));
  const lines = Math.min(mostLines, Math.ceil(all.length / most));
  const readings = all.slice(0, lines * most);
  const columns = Math.ceil(readings.length / Math.max(1, lines));
  const [pitch, step] = [roomy ? 42 : 17, Math.min(width / columns, cell * 1.35)];
  return {
    height: lines * pitch,
    paint: (x, y) =>
      readings.forEach((one, i) => {
        const [left, top] = [x + (i % columns) * step, y + Math.floor(i / columns) * pitch];
        pen.text(one.label, left, top + 8, label);
        const at = roomy ? [left, top + 25] : [left + pen.widthOf(one.label, label) + 6, top + 8];
        pen.text(one.value, at[0]!, at[1]!, { ...value, color: one.color });
      }),
  };
}

function gaugeBlock({ c }: DrawContext, pen: Pen, gauge: Gauge | undefined, width: number): Block {
  return {
    height: gauge ? gauge.height + GAP : 0,
    paint(x, y) {
      c.save();
      c.translate(x, y);
      gauge?.paint(pen, Math.min(width, 380));
      c.restore();
    },
  };
}

function remarksBlock(pen: Pen, remarks: readonly Remark[], width: number): Block {
  const style: TextStyle = { size: 12 };
  const lines = remarks.flatMap(({ text, color = COLORS.grey }) =>
    wrapped(pen, text, width, style).map(line => ({ line, color })),
  );
  return {
    height: lines.length ? 4 + lines.length * 17 : 0,
    paint: (x, y) =>
      lines.forEach(({ line, color }, i) => void pen.text(line, x, y + 12 + 17 * i, { ...style, color })),
  };
}

function recordBlock(
  pen: Pen,
  rows: readonly ObservationRow[],
  fields: RecordFields,
  width: number,
  most: number,
): Block {
  const style: TextStyle = { size: 11, color: '#3A3630' };
  const record = recordText(rows, fields, most || 1);
  const lines = most ? record.lines : [];
  return {
    // room for all lines from the start: the apparatus keeps its place while the record grows
    height: 16 + 15 * most,
    paint(x, y) {
      pen.text(recordHeading(record, lines.length), x, y + 7, { size: 11, bold: true, color: COLORS.grey });
      lines.forEach((line, i) => {
        const text = fittingLine(line, longer => pen.widthOf(longer, style) <= width);
        pen.text(text, x, y + 23 + 15 * i, style);
      });
    },
  };
}

/** Title on the left, tag on the right, or below when both don't fit on one line. */
function headBlock(pen: Pen, { title, tag = '' }: Sheet, width: number): Block {
  const size = width < 480 ? 13 : 16;
  const [titleStyle, tagStyle]: TextStyle[] = [
    { size, bold: true },
    { size: size < 16 ? 11 : 12, italic: true, color: COLORS.brown, align: 'right' },
  ] as const;
  const apart = pen.widthOf(title, titleStyle) + pen.widthOf(tag, tagStyle) + 12 > width;
  return {
    height: size + 6 + (apart ? 15 : 0),
    paint(x, y) {
      pen.text(title, x, y + size / 2, titleStyle);
      if (apart) pen.text(tag, x, y + size + 10, { ...tagStyle, align: 'left' });
      else pen.text(tag, x + width, y + size / 2, tagStyle);
    },
  };
}

const labelStyle = ({ color, bold }: Label): TextStyle => ({ size: LABEL_SIZE, color, bold });

const SIDES = ['left', 'right'] as const;
type Side = (typeof SIDES)[number];

const labelsOn = ({ labels = [] }: Scene, side: Side): Label[] =>
  labels.filter(label => (label.side ?? 'right') === side);

/** What the labels take on one side of the apparatus. */
function labelColumn(pen: Pen, scene: Scene, side: Side): number {
  const widths = labelsOn(scene, side).map(label => pen.widthOf(label.text, labelStyle(label)));
  return widths.length ? Math.max(...widths) + LEADER : 0;
}

const labelColumns = (pen: Pen, scene: Scene): number =>
  labelColumn(pen, scene, 'left') + labelColumn(pen, scene, 'right');

const scaleIn = (pen: Pen, scene: Scene, room: { w: number; h: number }): number =>
  Math.max(
    SMALLEST_SCALE,
    Math.min(LARGEST_SCALE, (room.w - labelColumns(pen, scene)) / scene.width, room.h / scene.height),
  );

/** Each label as near to the height of its part as the others let it. */
export function spread(heights: readonly number[], pitch: number, top: number, bottom: number): number[] {
  const order = heights.map((_, i) => i).sort((a, b) => heights[a]! - heights[b]!);
  const placed = heights.map(height => clamp(height, top, bottom));
  for (let i = 1; i < order.length; i++) {
    placed[order[i]!] = Math.max(placed[order[i]!]!, placed[order[i - 1]!]! + pitch);
  }
  let lowest = bottom;
  for (const i of [...order].reverse()) {
    placed[i] = Math.min(placed[i]!, lowest);
    lowest = placed[i]! - pitch;
  }
  return placed;
}

/** `box` is the apparatus itself. */
function paintLabels(pen: Pen, scene: Scene, side: Side, box: Box, scale: number): void {
  const labels = labelsOn(scene, side);
  const heights = labels.map(({ at }) => box.y + at[1] * scale);
  const rows = spread(heights, LABEL_SIZE + 5, box.y + 7, box.y + box.h - 7);
  const [edge, outwards] = side === 'left' ? [box.x, -1] : [box.x + box.w, 1];
  labels.forEach((label, i) => {
    const from: Point = [box.x + label.at[0] * scale, heights[i]!];
    const along = (distance: number): Point => [edge + outwards * distance, rows[i]!];
    if (!label.loose) {
      pen.path([from, along(4), along(LEADER - 4)], { stroke: 'rgba(38,34,28,.45)', width: 0.9 });
      pen.circle(...from, 1.6, { fill: 'rgba(38,34,28,.6)' });
    }
    const align = side === 'left' ? 'right' : 'left';
    pen.text(label.text, ...along(LEADER), { ...labelStyle(label), align });
  });
}

function paintPanel(g: DrawContext, pen: Pen, { panel = '', panelTag = '', scene }: Sheet, box: Box): void {
  const headed = panel !== '' && box.h > 190;
  pen.box(box.x, box.y, box.w, box.h, { fill: 'rgba(255,255,255,.62)', stroke: 'rgba(38,34,28,.2)' }, 5);
  if (headed) {
    const title: TextStyle = { size: 12, bold: true };
    const tag: TextStyle = { size: 11, italic: true, color: COLORS.grey, align: 'right' };
    pen.text(panel, box.x + 10, box.y + 13, title);
    const both = pen.widthOf(panel, title) + pen.widthOf(panelTag, tag) + 32 <= box.w;
    if (both) pen.text(panelTag, box.x + box.w - 10, box.y + 13, tag);
  }
  const top = headed ? 24 : 4;
  const room = { w: box.w - 12, h: box.h - top - 4 };
  const scale = scaleIn(pen, scene, room);
  const size = { w: scene.width * scale, h: scene.height * scale };
  const free = room.w - size.w - labelColumns(pen, scene);
  const place: Box = {
    x: box.x + 6 + free / 2 + labelColumn(pen, scene, 'left'),
    y: box.y + top + (room.h - size.h) / 2,
    ...size,
  };
  const { c } = g;
  c.save();
  c.translate(place.x, place.y);
  c.scale(scale, scale);
  scene.paint(penOf(g, scale));
  c.restore();
  for (const side of SIDES) paintLabels(pen, scene, side, place, scale);
}

export function drawSheet(g: DrawContext, sheet: Sheet, rows: readonly ObservationRow[] = []): void {
  if (!g.c) return;
  const { w, h } = g;
  const pen = penOf(g);
  const margin = Math.min(w, h) < 420 ? 8 : 18;
  const width = w - 2 * margin;
  const roomy = h >= 500;
  const head = headBlock(pen, sheet, width);
  const note: TextStyle = { size: 11, italic: true, color: COLORS.grey };
  const footnote = h >= 460 && pen.widthOf(sheet.footnote ?? '', note) <= width ? sheet.footnote : '';
  const record = recordBlock(pen, rows, sheet.record ?? [], width, h < 300 ? 0 : h < 460 ? 2 : 4);
  const top = margin + head.height;
  const room = h - top - margin - (sheet.record ? record.height + GAP : 0) - (footnote ? FOOTNOTE : 0);

  // a low stage keeps its height for the apparatus
  const isLow = h < 300;
  const notesFor = (noteWidth: number): Block => {
    const parts = [
      gaugeBlock(g, pen, isLow ? undefined : sheet.gauge, noteWidth),
      readingsBlock(pen, sheet.readings ?? [], noteWidth, roomy, isLow ? 3 : 9),
      remarksBlock(pen, isLow ? [] : (sheet.remarks ?? []), noteWidth),
    ];
    return {
      height: parts.reduce((sum, part) => sum + part.height, 0),
      paint(x, y) {
        let down = y;
        for (const part of parts) {
          part.paint(x, down);
          down += part.height;
        }
      },
    };
  };
  const below = notesFor(width);
  const stacked: Box = { x: margin, y: top, w: width, h: room - below.height - GAP };
  const column = Math.max(
    cellWidth(pen, sheet.readings ?? [], roomy),
    sheet.gauge && !isLow ? GAUGE_WIDTH : 0,
    0.3 * width,
  );
  const side = notesFor(column);
  const besides: Box = { x: margin, y: top, w: width - column - 2 * GAP, h: room };
  const gain = scaleIn(pen, sheet.scene, besides) / scaleIn(pen, sheet.scene, stacked);
  const isBeside = w > 1.1 * h && side.height <= room && gain > 1.1;
  const panel = isBeside ? besides : stacked;
  const notes = isBeside ? side : below;
  const at = isBeside
    ? { x: panel.x + panel.w + 2 * GAP, y: panel.y + 6 }
    : { x: margin, y: panel.y + panel.h + GAP };

  g.c.save();
  try {
    g.c.lineJoin = 'round';
    g.c.lineCap = 'round';
    head.paint(margin, margin);
    paintPanel(g, pen, sheet, panel);
    notes.paint(at.x, at.y);
    const end = h - margin - (footnote ? FOOTNOTE : 0);
    if (sheet.record) record.paint(margin, end - record.height);
    if (footnote) pen.text(footnote, margin, end + 10, note);
  } finally {
    g.c.restore();
  }
}
