import { expect, test } from '@playwright/test';
import type { ObservationRow } from './contract';
import { recordNote } from './record';

test('the record shows the latest four observations, and small values as they are', () => {
  const rowOf = (n: number) => ({
    phenomena: ['a', 'b'],
    measures: { n, c: n === 6 ? 1.957e-14 : null },
  });
  const rows = [1, 2, 3, 4, 5, 6].map(rowOf) as unknown as ObservationRow[];
  const fields = [
    ['n', 'n/mol'],
    ['c', 'c'],
    ['phenomena', '现象条数'],
  ] as const;
  expect(recordNote(rows, fields)).toEqual({
    heading: '实验记录（共 6 次观察，显示最近 4 次）',
    columns: ['#', 'n/mol', 'c', '现象条数'],
    rows: [
      ['3', '3', '—', '2'],
      ['4', '4', '—', '2'],
      ['5', '5', '—', '2'],
      ['6', '6', '1.96×10⁻¹⁴', '2'],
    ],
  });
  expect(recordNote([], fields)).toMatchObject({ columns: [], rows: [[''], [''], ['']] });
});
