/** The card with the plot of the session's rows: names of the axes, figures of the line, and how to read it. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import type { FitResult } from '../contract';
import type { GraphData } from '../graph';
import { fmtNum } from '../numbers';
import type { OwnParts } from './bench';
import { formulaNodes } from './formula';
import { blank, paperOn } from './paper';
import { message, plot } from './plot';

/** CSS pixels; the width is the card's */
const HEIGHT = 160;

const lineText = ({ a, b }: FitResult): string =>
  a === 0 ? `y = b·x　b(斜率) = ${fmtNum(b)}` : `y = a + b·x　b(斜率) = ${fmtNum(b)}　a(截距) = ${fmtNum(a)}`;

const noteText = ({ title, note, skipped }: GraphData): string =>
  [title, note].filter(Boolean).join(' · ') +
  (skipped > 0 ? `（已跳过 ${skipped} 个在这张图上无有效值的点）` : '');

export function createGraphCard({ prefix: p }: AnyBench, own: OwnParts) {
  const card = element('div', `${p}-card`);
  const head = element('div', `${p}-cardh`, '图像');
  const fitTag = element('span', `${p}-count`);
  const paper = element('div', `${p}-plot`);
  const [yName, xName] = [element('div', `${p}-axis`), element('div', `${p}-axis ${p}-axisx`)];
  const canvas = element('canvas', `${p}-graph`, '', `${p}Graph`);
  const line = element('div', `${p}-fit`);
  const note = element('div', `${p}-gnote`);
  head.append(fitTag);
  paper.append(yName, canvas, xName, line);
  card.append(head, paper, note);
  canvas.style.height = `${HEIGHT}px`;
  const c = canvas.getContext('2d');

  return {
    card,
    /** its width follows the card's: call `render` when it changes */
    canvas,
    render(): void {
      const data = own.graph();
      const text = own.graphMessage();
      card.hidden = text === null;
      if (text === null || !c) return;
      const { points, fit, xLabel, yLabel } = data;
      // points above one place can't say how well a line fits
      const isTried = points.some(({ x }) => x !== points[0].x);
      fitTag.textContent = fit && isTried ? `r² = ${fmtNum(fit.r2)}` : '';
      line.textContent = fit ? lineText(fit) : '';
      note.replaceChildren(...formulaNodes(noteText(data)));
      if (data.fitNote) note.append(element('div', '', `⚠ ${data.fitNote}`));
      yName.replaceChildren(...(points.length ? formulaNodes(yLabel) : []));
      xName.replaceChildren(...(points.length ? formulaNodes(xLabel) : []));

      const width = canvas.clientWidth;
      blank(c, paperOn(canvas, width, HEIGHT));
      if (points.length) plot(c, width, HEIGHT, data);
      else message(c, width, HEIGHT, text);
    },
  };
}
