/**
 * The sheet that every ionic reaction fills: head line, apparatus, readings, remarks and record.
 * It finds the arrangement that gives the apparatus the most room on the stage at hand.
 */

import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp } from './numbers';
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

/** Names a part of the apparatus, in a column to its right. */
export interface Label {
  /** what it points at, in units of the scene */
  at: Point;
  text: string;
  color?: string;
  bold?: boolean;
}

/** The apparatus, on a field of its own size that is scaled as a whole. */
export interface Scene {
  width: number;
  height: number;
  paint(pen: Pen): void;
  /** they keep clear of each other and of the apparatus */
  labels?: readonly Label[];
}

export interface Sheet {
  title: string;
  tag?: string;
  /** head of the panel that holds the apparatus */
  panel?: string;
  panelTag?: string;
  scene: Scene;
  readings?: readonly Reading[];
  remarks?: readonly Remark[];
  record?: RecordFields;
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
const LARGEST_SCALE = 2;
const LABEL_SIZE = 12;
/** from the apparatus to its labels */
const LEADER = 26;

/** Words, numbers and formulas stay whole, and no line begins with a closing mark. */
const PIECES = /(?:[\w.,:+\-/%=×·()[\]{}₀-₉⁰¹²³⁴-⁹⁺⁻]+|.)[，。；：、）！？」》]*/gu;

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

/** As many columns as fit. */
function readingsBlock(pen: Pen, readings: readonly Reading[], width: number, roomy: boolean): Block {
  const { label, value } = readingStyles(roomy);
  const cell = cellWidth(pen, readings, roomy);
  const most = Math.max(1, Math.min(readings.length, Math.floor((width + CELL_GAP) / cell)));
  const lines = Math.ceil(readings.length / most);
  const columns = Math.ceil(readings.length / lines);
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

function remarksBlock(pen: Pen, remarks: readonly Remark[], width: number): Block {
  const style: TextStyle = { size: 12 };
  const lines = remarks.flatMap(({ text, color = COLORS.grey }) =>
    wrapped(pen, text, width, style).map(line => ({ line, color })),
  );
  return {
    height: lines.length * 17,
    paint: (x, y) =>
      lines.forEach(({ line, color }, i) => void pen.text(line, x, y + 8 + 17 * i, { ...style, color })),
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

/** What the labels take on the right of the apparatus. */
function labelColumn(pen: Pen, { labels = [] }: Scene): number {
  const widths = labels.map(label => pen.widthOf(label.text, labelStyle(label)));
  return labels.length ? Math.max(...widths) + LEADER : 0;
}

const scaleIn = (pen: Pen, scene: Scene, room: { w: number; h: number }): number =>
  Math.min(LARGEST_SCALE, (room.w - labelColumn(pen, scene)) / scene.width, room.h / scene.height);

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

function paintLabels(pen: Pen, { labels = [], width }: Scene, box: Box, scale: number): void {
  const heights = labels.map(({ at }) => box.y + at[1] * scale);
  const rows = spread(heights, LABEL_SIZE + 5, box.y + 7, box.y + box.h - 7);
  const left = box.x + width * scale + LEADER;
  labels.forEach((label, i) => {
    const from: Point = [box.x + label.at[0] * scale, heights[i]!];
    const bend: Point = [left - LEADER + 4, rows[i]!];
    pen.path([from, bend, [left - 4, rows[i]!]], { stroke: 'rgba(38,34,28,.45)', width: 0.9 });
    pen.circle(...from, 1.6, { fill: 'rgba(38,34,28,.6)' });
    pen.text(label.text, left, rows[i]!, labelStyle(label));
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
  const taken = { w: scene.width * scale + labelColumn(pen, scene), h: scene.height * scale };
  const place: Box = {
    x: box.x + (box.w - taken.w) / 2,
    y: box.y + top + (room.h - taken.h) / 2,
    ...taken,
  };
  const { c } = g;
  c.save();
  c.translate(place.x, place.y);
  c.scale(scale, scale);
  scene.paint(penOf(g, scale));
  c.restore();
  paintLabels(pen, scene, place, scale);
}

export function drawSheet(g: DrawContext, sheet: Sheet, rows: readonly ObservationRow[] = []): void {
  if (!g.c) return;
  const { w, h } = g;
  const pen = penOf(g);
  const margin = Math.min(w, h) < 420 ? 8 : 18;
  const width = w - 2 * margin;
  const roomy = h >= 500;
  const head = headBlock(pen, sheet, width);
  const record = recordBlock(pen, rows, sheet.record ?? [], width, h < 300 ? 0 : h < 460 ? 2 : 4);
  const top = margin + head.height;
  const room = h - top - margin - (sheet.record ? record.height + GAP : 0);

  const notesFor = (noteWidth: number) => {
    const readings = readingsBlock(pen, sheet.readings ?? [], noteWidth, roomy);
    const remarks = remarksBlock(pen, sheet.remarks ?? [], noteWidth);
    return { readings, remarks, height: readings.height + remarks.height + (remarks.height ? GAP / 2 : 0) };
  };

  const below = notesFor(width);
  const stacked: Box = { x: margin, y: top, w: width, h: room - below.height - GAP };
  const column = Math.max(cellWidth(pen, sheet.readings ?? [], roomy), 0.3 * width);
  const side = notesFor(column);
  const besides: Box = { x: margin, y: top, w: width - column - 2 * GAP, h: room };
  const gain = scaleIn(pen, sheet.scene, besides) / scaleIn(pen, sheet.scene, stacked);
  const isBeside = side.height <= room && !(gain > 0 && gain < 1.1);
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
    notes.readings.paint(at.x, at.y);
    notes.remarks.paint(at.x, at.y + notes.readings.height + GAP / 2);
    if (sheet.record) record.paint(margin, h - margin - record.height);
  } finally {
    g.c.restore();
  }
}
