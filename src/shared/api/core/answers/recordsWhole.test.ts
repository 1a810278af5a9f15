/*
 * Checks how incomplete records are dropped or filled, how repeated rows are counted, and that
 * code which reads lists goes through `recordsWhole`. The last test reads the app's own source
 * files rather than running them.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { historyRowsOnce } from '../query/historyPaging';
import { getNextPageParam } from '../query/page';
import { pageWhole, recordsWhole } from './recordsWhole';

test('a record without what the app needs goes alone, and the pages after its own are still read', () => {
  const rows = [{ id: 1, name: 'a' }, { id: 2 }, null, { id: 4, name: null }, { id: 5, name: '' }];
  const page = {
    data: rows as { id: number; name: string }[],
    pagination: { offset: 0, limit: 5 },
  };
  // Of five rows two stay, as an empty name is still a name, and `lostCount` becomes 3. The next
  // offset is therefore 5; counting the kept rows alone would give 2 and read some rows twice.
  const whole = pageWhole(page, ['id', 'name']);
  expect(whole.data.map(({ id }) => id)).toEqual([1, 5]);
  expect(getNextPageParam(whole)).toBe(5);
});

test('what tells records apart is enough for them; the rest has a stand-in, or is unknown', () => {
  const sent = [{ id: 1, name: 'a', fee: '2' }, { id: 2, name: null }, { id: 3 }] as const;
  const rows = sent as unknown as { id: number; name: string; fee: string }[];
  expect(recordsWhole(rows, ['id'], ({ id }) => ({ name: `No. ${id}` }))).toEqual([
    { id: 1, name: 'a', fee: '2' },
    { id: 2, name: 'No. 2' },
    { id: 3, name: 'No. 3' },
  ]);
});

test('a row that came twice counts once, and each that nothing tells apart', () => {
  const rows: { id?: number }[] = [{ id: 1 }, { id: 1 }, {}, {}];
  expect(historyRowsOnce(rows, ({ id }) => id)).toHaveLength(3);
});

test('what reads a list says which fields the app can’t do without', () => {
  const features = path.join(__dirname, '../../../../features');
  const files = readdirSync(features, { recursive: true, encoding: 'utf8' })
    .filter((file) => /core.*(?<!\.test)\.ts$/.test(file))
    .filter((file) => {
      // One mention of `recordsWhole` anywhere in a file is enough to pass, and a reader is
      // noticed by its name and its type, as in `httpRead<Card[]>(`.
      const code = readFileSync(path.join(features, file), 'utf8');
      return (
        /queryFn[^;]*(Read|ReadData|Request|Execute|Get|Ask)<[A-Z]\w*\[\]>\(/.test(code) &&
        !code.includes('recordsWhole')
      );
    });
  expect(files).toEqual([]);
});
