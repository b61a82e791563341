import { expect, test } from '@playwright/test';
import { createTapReader } from './taps';

/** [what, time in ms, x, finger]; the first letter may be m, for mouse, or b, for beside the canvas */
type Step = [
  what: 'down' | 'up' | 'mdown' | 'mup' | 'bdown' | 'cancel',
  time: number,
  x: number,
  finger?: number,
];

function read(steps: Step[]): (string | undefined)[] {
  const taps = createTapReader();
  const readings: (string | undefined)[] = [];
  for (const [what, time, x, pointerId = 1] of steps) {
    const isTouch = !what.startsWith('m');
    const isBeside = what === 'bdown';
    const contact = { pointerId, time, x, y: 50, isTouch, isFirst: pointerId === 1, isBeside };
    if (what.endsWith('down')) taps.down(contact);
    else if (what === 'cancel') taps.cancel(pointerId);
    else readings.push(taps.up(contact));
  }
  return readings;
}

const cases: [name: string, steps: Step[], readings: (string | undefined)[]][] = [
  [
    'a click may slip by 6 px',
    [
      ['mdown', 0, 0],
      ['mup', 50, 6],
    ],
    ['tap'],
  ],
  [
    'a longer way is a drag',
    [
      ['mdown', 0, 0],
      ['mup', 50, 6.1],
    ],
    [undefined],
  ],
  [
    'a finger may slip by 12 px',
    [
      ['down', 0, 0],
      ['up', 50, 12],
    ],
    ['tap'],
  ],
  [
    'two quick taps',
    [
      ['down', 0, 0],
      ['up', 50, 0],
      ['down', 500, 20],
      ['up', 549, 20],
    ],
    ['tap', 'double tap'],
  ],
  [
    'two slow taps',
    [
      ['down', 0, 0],
      ['up', 50, 0],
      ['down', 500, 0],
      ['up', 550, 0],
    ],
    ['tap', 'tap'],
  ],
  [
    'two taps apart',
    [
      ['down', 0, 0],
      ['up', 50, 0],
      ['down', 200, 32],
      ['up', 250, 32],
    ],
    ['tap', 'tap'],
  ],
  [
    'a drag between two taps',
    [
      ['down', 0, 0],
      ['up', 20, 0],
      ['down', 60, 0],
      ['up', 90, 50],
      ['down', 150, 0],
      ['up', 200, 0],
    ],
    ['tap', undefined, 'tap'],
  ],
  [
    'two fingers are never a tap, whichever leaves first',
    [
      ['down', 0, 0, 1],
      ['down', 10, 90, 2],
      ['up', 50, 90, 2],
      ['up', 60, 0, 1],
      ['down', 90, 0],
      ['up', 99, 0],
    ],
    [undefined, undefined, 'tap'],
  ],
  [
    'a pointer taken by the browser',
    [
      ['down', 0, 0],
      ['cancel', 10, 0],
      ['up', 20, 0],
    ],
    [undefined],
  ],
  [
    'a press whose release was lost',
    [
      ['down', 0, 0],
      ['down', 500, 0],
      ['up', 550, 0],
    ],
    ['tap'],
  ],
  ['a release without a press', [['up', 20, 0]], [undefined]],
  [
    'a press beside the canvas, on what gives way at once',
    [
      ['bdown', 0, 0],
      ['up', 50, 0],
    ],
    [undefined],
  ],
];

for (const [name, steps, readings] of cases) {
  test(name, () => expect(read(steps)).toEqual(readings));
}
