/** The small plot of the session's rows with the line through them. */
import { element } from '../../kit/element';
import { EPS } from '../fits';
import { fontCss } from '../fonts';
import type { GraphData } from '../graph';
import { fmtNum, fmtTick, niceStep } from '../numbers';
import { BLUE, faded, PAPER, RED } from '../picture/palette';
import type { ViewedBench } from './bench';

interface Range {
  min: number;
  max: number;
}

function rangeOf(values: readonly number[], padding: number, fromOrigin: boolean): Range {
  let [min, max] = [Math.min(...values), Math.max(...values)];
  if (fromOrigin && min > 0 && min > max / 4) min = 0;
  if (max - min < EPS) [min, max] = [min - 0.5, max + 0.5];
  const room = (max - min) * padding;
  return { min: min - room, max: max + room };
}

export function createGraphCard(bench: ViewedBench) {
  const { prefix: p, widths } = bench;
  const card = element('div', `${p}-card`);
  const head = element('div', `${p}-cardh`, '图像');
  const fitTag = element('span', `${p}-count`);
  const canvas = element('canvas', `${p}-graph`, '', `${p}Graph`);
  const note = element('div', `${p}-gnote`);
  head.append(fitTag);
  card.append(head, canvas, note);
  const c = canvas.getContext('2d');
  let [width, height, dpr] = [widths.graph, widths.graphHeight, 1];

  function plot(g: CanvasRenderingContext2D, { points, fit, xLabel, yLabel }: GraphData): void {
    const fromOrigin = fit?.a === 0;
    const xs = rangeOf(
      points.map(point => point.x),
      0.08,
      fromOrigin,
    );
    const ys = rangeOf(
      points.map(point => point.y),
      0.1,
      false,
    );
    const area = { left: widths.plotLeft, right: width - 12, top: 20, bottom: height - 34 };
    const toX = (x: number) => area.left + ((x - xs.min) * (area.right - area.left)) / (xs.max - xs.min);
    const toY = (y: number) => area.bottom - ((y - ys.min) * (area.bottom - area.top)) / (ys.max - ys.min);
    const stroke = (x1: number, y1: number, x2: number, y2: number) => {
      g.beginPath();
      g.moveTo(x1, y1);
      g.lineTo(x2, y2);
      g.stroke();
    };
    const ticks = ({ min, max }: Range, count: number) => {
      const step = niceStep(max - min, count);
      const first = Math.ceil(min / step);
      return Array.from({ length: Math.floor(max / step) - first + 1 }, (_, i) => (first + i) * step);
    };

    g.lineWidth = 1;
    g.font = fontCss(12, false);
    g.fillStyle = faded(0.62);
    g.strokeStyle = faded(0.1);
    g.textAlign = 'center';
    g.textBaseline = 'top';
    for (const x of ticks(xs, 3)) {
      stroke(toX(x), area.bottom, toX(x), area.top);
      g.fillText(fmtTick(x), toX(x), area.bottom + 4);
    }
    g.textAlign = 'right';
    g.textBaseline = 'middle';
    for (const y of ticks(ys, 4)) {
      stroke(area.left, toY(y), area.right, toY(y));
      g.fillText(fmtTick(y), area.left - 5, toY(y));
    }
    g.strokeStyle = faded(0.55);
    stroke(area.left, area.bottom, area.right, area.bottom);
    stroke(area.left, area.bottom, area.left, area.top);

    g.fillStyle = BLUE;
    for (const { x, y } of points) {
      g.beginPath();
      g.arc(toX(x), toY(y), 2.6, 0, 2 * Math.PI);
      g.fill();
    }
    if (fit) {
      g.strokeStyle = RED;
      g.lineWidth = 1.6;
      stroke(toX(xs.min), toY(fit.a + fit.b * xs.min), toX(xs.max), toY(fit.a + fit.b * xs.max));
      g.font = fontCss(12);
      g.textAlign = 'left';
      g.textBaseline = 'top';
      const lines = [
        'y = a + b·x',
        `b(斜率) = ${fmtNum(fit.b)}`,
        `a(截距) = ${fmtNum(fit.a)}   r² = ${fmtNum(fit.r2)}`,
      ];
      const widest = Math.max(...lines.map(line => g.measureText(line).width));
      g.fillStyle = PAPER;
      g.fillRect(area.left + 2, area.top, widest + 4, 47);
      g.fillStyle = RED;
      for (const [i, line] of lines.entries()) g.fillText(line, area.left + 4, area.top + 2 + 15 * i);
    }

    g.fillStyle = faded(0.8);
    g.font = fontCss(12);
    g.textAlign = 'right';
    g.textBaseline = 'bottom';
    g.fillText(xLabel, area.right, height - 2);
    g.save();
    g.translate(11, area.top + 4);
    g.rotate(-Math.PI / 2);
    g.textBaseline = 'top';
    g.fillText(yLabel, 0, -9);
    g.restore();
  }

  return {
    card,
    resize(ratio: number): void {
      dpr = ratio;
      width = Math.max(180, Math.floor(canvas.clientWidth || widths.graph));
      canvas.width = Math.round(width * dpr);
      canvas.height = Math.round(height * dpr);
      canvas.style.height = `${height}px`;
    },
    render(): void {
      const data = bench.graph();
      const message = bench.graphMessage(data);
      const wasHidden = card.hidden;
      card.hidden = message === null;
      if (message === null || !c) return;
      if (wasHidden) this.resize(dpr); // a hidden card has no width to measure
      fitTag.textContent = data.fit ? `r² = ${fmtNum(data.fit.r2)}` : '';
      note.textContent = [
        [data.title, data.note].filter(Boolean).join(' · '),
        data.skipped > 0 && `（已跳过 ${data.skipped} 个在这张图上无有效值的点）`,
        data.fitNote && `⚠ ${data.fitNote}`,
      ]
        .filter(Boolean)
        .join('');
      c.setTransform(dpr, 0, 0, dpr, 0, 0);
      c.fillStyle = PAPER;
      c.fillRect(0, 0, width, height);
      if (data.points.length) {
        plot(c, data);
        return;
      }
      c.fillStyle = faded(0.45);
      c.font = fontCss(12);
      c.textAlign = 'center';
      c.textBaseline = 'middle';
      c.fillText(message, width / 2, height / 2, width - 16);
    },
  };
}
