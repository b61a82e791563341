/** The lists of roots, patterns and grammar topics: heads (`# `), each with the lines below it. */
import { type Fault, linesOf, type SourceFile } from '../fault';

export interface Line {
  line: number;
  text: string;
}
export interface Item {
  file: string;
  line: number;
  title: string;
  lines: Line[];
}

export function readItems(file: SourceFile): { items: Item[]; faults: Fault[] } {
  const items: Item[] = [];
  const faults: Fault[] = [];
  linesOf(file.text).forEach((raw, index) => {
    const line = index + 1;
    const text = raw.trimEnd();
    const fault = (reason: string) => faults.push({ file: file.name, line, reason });
    if (!text) return;
    if (/\$|\*\*/.test(text)) fault('不能有 $ 或 **');
    if (text.startsWith('# ')) items.push({ file: file.name, line, title: text.slice(2).trim(), lines: [] });
    else if (items.length) items.at(-1)!.lines.push({ line, text });
    else fault('前面还没有标题（# ）');
  });
  return { items, faults };
}

/** The text after a label such as `公式: `, whichever colon it is written with. */
export function labelled(label: string, text: string): string | undefined {
  const match = /^([^:：]+)[:：]\s*(.+)$/.exec(text);
  return match?.[1] === label ? match[2] : undefined;
}

/** `2` becomes `002`. */
export const numbered = (number: number, digits: number): string => String(number).padStart(digits, '0');
