/** The one set of colours and sizes: readable, and used everywhere. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { INK, PAPER } from '../../lab/picture/palette';

const SOURCE = join(__dirname, '..', '..');
const read = (...path: string[]) => readFileSync(join(SOURCE, ...path), 'utf8');
const token = (name: string): string =>
  new RegExp(`--${name}: (#[0-9a-f]{6});`).exec(read('pages', 'style', 'tokens.css'))![1];

/** Relative luminance of a `#rrggbb` colour. */
function luminance(color: string): number {
  const [red, green, blue] = [1, 3, 5].map(at => {
    const share = Number.parseInt(color.slice(at, at + 2), 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

test('small text is readable on every ground', () => {
  const written: [texts: string, grounds: string][] = [
    ['text dim accent mark lab good bad', 'bg panel raised field'],
    ['bg', 'accent lab bad'],
    ['ink', 'paper'],
  ];
  const weak = written.flatMap(([texts, grounds]) =>
    texts.split(' ').flatMap(text =>
      grounds.split(' ').flatMap(ground => {
        const [dark, light] = [text, ground].map(name => luminance(token(name))).sort((a, b) => a - b);
        const contrast = (light + 0.05) / (dark + 0.05);
        return contrast < 4.5 ? [`${text} on ${ground}: ${contrast.toFixed(1)}`] : [];
      }),
    ),
  );
  expect(weak).toEqual([]);
});

test('no page and no bench has a colour, a type size or a corner of its own', () => {
  const OWN_PICTURE = ['tokens.css', 'intro.css', 'print.css'];
  const sheets = readdirSync(join(SOURCE, 'pages', 'style'))
    .filter(file => file.endsWith('.css') && !OWN_PICTURE.includes(file))
    .map(file => ['pages', 'style', file]);
  const others = [
    ['pages', 'train.html'],
    ['lab', 'view', 'style.ts'],
    ['lab', 'chemistry', 'cards', 'style.ts'],
    ['lab', 'physics', 'records.ts'],
  ];
  const own = [...sheets, ...others].flatMap(path =>
    (
      read(...path).match(/#[0-9a-f]{3,8}\b(?=[;, ])|rgba?\((?!0 0 0).*?\)|(font-size|radius): [\d.]+px/gi) ??
      []
    ).map(found => `${path.at(-1)}: ${found}`),
  );
  expect(own).toEqual([]);
});

test('pictures are drawn in the pages’ own ink and paper', () => {
  expect([PAPER, INK].map(color => color.toLowerCase())).toEqual([token('paper'), token('ink')]);
});
