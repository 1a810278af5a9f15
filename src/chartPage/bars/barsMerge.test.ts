/*
 * Covers one merge of overlapping bars into a list, in which a missing bar is filled in.
 */
import { barsMerge } from './barsMerge';

const bar = (time: number, close: number) => ({
  ...{ time, open: 1, high: 1, low: 1 },
  ...{ close, volume: 1 },
});
const data = (timestamp: number, close: number) => ({ timestamp, close });

test('a chunk that comes again replaces bars, fills gaps and adds what is new', () => {
  const list = [bar(1, 1), bar(2, 1), bar(4, 1)].map(({ time, ...rest }) => ({
    timestamp: time,
    ...rest,
  }));
  // Only 5 lies after the list's last time, 4, so it is returned and not put in.
  const newer = barsMerge(list, [bar(2, 7), bar(3, 8), bar(4, 9), bar(5, 5)]);
  expect(list).toMatchObject([data(1, 1), data(2, 7), data(3, 8), data(4, 9)]);
  expect(newer).toMatchObject([data(5, 5)]);
});
