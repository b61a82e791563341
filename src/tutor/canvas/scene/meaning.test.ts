import { expect, test } from '@playwright/test';
import { asMeant } from './meaning';

const constants: Record<string, number> = { '2*PI': 6.28 };
const meant = (scene: unknown) => asMeant(scene, text => constants[text] ?? Number.NaN);

test('formulas may be written as in other languages', () => {
  const objects = [
    { type: 'curve', fn: 'y = 2**x', x0: '-pi', x1: 'Math.PI' },
    { type: 'dot', id: 'pi', pt: ['cos(2pi*u)', 'log10(2)/1e-3'] },
    { type: 'polyline', pts: ['pi', [0, '2e^u']] },
    { type: 'polar', r: 'r = cos(3θ)', thetaMin: 'x', thetaMax: '2*pi' },
    { type: 'dot', pt: ['|x-1|+√3*cos60°', 'sin^2(x)-2cos2θ+x^(2/3)'] },
  ];
  expect(meant({ objects })).toMatchObject({
    objects: [
      { fn: ' 2^x', x0: '-PI', x1: 'PI' },
      { id: 'pi', pt: ['cos(2PI*u)', 'log(2)/(1*10^(-3))'] },
      { pts: ['pi', [0, '2E^u']] },
      { r: ' cos(3θ)', thetaMin: 'x', thetaMax: 6.28 },
      { pt: ['abs(x-1)+sqrt(3)*cos(60*PI/180)', '(sin(x))^2-2cos(2θ)+cbrt(x)^2'] },
    ],
  });
});

test('kinds and fields may have the names of other drawing libraries', () => {
  const objects = [
    { type: 'circle', center: 'O', radius: 2 },
    { type: 'point', x: 1, y: 'u' },
    { type: 'vector', from: 'O', to: 'p' },
    { type: 'label', position: [0, 1], content: '半径' },
  ];
  expect(meant({ defs: [{ id: 'O', op: 'point', x: 0, y: 0 }], objects })).toMatchObject({
    defs: [{ id: 'O', op: 'fixed', x: 0, y: 0 }],
    objects: [
      { type: 'circle', c: 'O', r: 2 },
      { type: 'dot', pt: [1, 'u'] },
      { type: 'arrow', a: 'O', b: 'p' },
      { type: 'text', at: [0, 1], text: '半径' },
    ],
  });
  expect(meant(null)).toBeNull();
});
