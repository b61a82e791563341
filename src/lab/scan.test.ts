import { expect, test } from '@playwright/test';
import { scan } from './scan';

/** As it stands in a plug-in: the variable hides the group's function that draws lines. */
const draw = new Function(
  'g',
  `var line = g.w / 2, font = makeFont(12);
  var half = x => pair(x, frame, [2], (x));
  function frame() { g.rect(0, 0, 1, 1); }
  // a comment with 'one quote
  frame(); font(half(3)); g.line(1, 2);
  line(0, 0, line, 9);
  line(0, 9);
  try { g.text('// no comment'); } catch (fault) { /* nothing */ }`,
);

const functions = ['draw', 'step'];

test('a number that is called and a dropped fault are found, a function that may be called is not', () => {
  expect(scan({ draw }, { functions, everyCall: false })).toEqual([
    { fn: 'draw', kind: 'var-called', name: 'line', line: 8, decl: 'var line = g.w / 2', declLine: 3 },
    { fn: 'draw', kind: 'empty-catch', line: 10 },
  ]);
});

test('where every call is listed, so are later ones and those of functions declared inside', () => {
  const calls = scan({ draw }, { functions, everyCall: true }).flatMap(one =>
    one.kind === 'var-called' ? `${one.name} ${one.line}` : [],
  );
  expect(calls).toEqual(['frame 7', 'line 8', 'line 9']);
});
