/*
 * Exercises the order book cache: building it, merging changes into it, and joining several
 * changes before a merge. The same small book underlies each case, and the row limit varies
 * because it decides which levels survive.
 */
import type { TradeDepthBook, TradeDepthLevel } from './TradeDepthBook';
import { tradeDepthCacheMake, tradeDepthCacheUpdate } from './tradeDepthCache';
import { tradeDepthChangesJoin } from './tradeDepthChangesJoin';

const BOOK: TradeDepthBook = {
  asks: [
    ['101', '1'],
    ['102', '2'],
    ['104', '3'],
  ],
  bids: [
    ['100', '1'],
    ['98', '2'],
    ['97', '3'],
  ],
};
const prices = (rows: readonly TradeDepthLevel[]) => rows.map((row) => row.join(':')).join(' ');

// Levels match by their price text, so "102.0" doesn't replace "102" but goes in before it, and
// the limit then drops 104.
test.each<[string, TradeDepthBook, asks: string, bids: string]>([
  ['a new best ask pushes the last one out', { asks: [['100.5', '9']] }, '100.5:9 101:1 102:2', ''],
  [
    'levels between others',
    { asks: [['103', '9']], bids: [['99', '9']] },
    '101:1 102:2 103:9',
    '100:1 99:9 98:2',
  ],
  ['an amount of 0 removes a level', { bids: [['98', '0']] }, '', '100:1 97:3'],
  ['an amount of 0 at an unknown price is nothing', { asks: [['103', '0']] }, '', ''],
  [
    'another amount',
    { asks: [['102', '7']], bids: [['97', '7']] },
    '101:1 102:7 104:3',
    '100:1 98:2 97:7',
  ],
  ['one price in two notations', { asks: [['102.0', '7']] }, '101:1 102.0:7 102:2', ''],
])('%s', (_case, changes, asks, bids) => {
  // The limit equals the book's rows per side, so each insertion costs the last level.
  const cache = tradeDepthCacheMake(BOOK, 3);
  const updated = tradeDepthCacheUpdate(cache, changes);
  expect(prices(updated.asks.rows)).toBe(asks || prices(BOOK.asks!));
  expect(prices(updated.bids.rows)).toBe(bids || prices(BOOK.bids!));
  // An update must leave the old cache untouched, since holders of it may still read it.
  expect(cache).toEqual(tradeDepthCacheMake(BOOK, 3));
});

test('totals add up from the best price down, and untouched sides stay the same object', () => {
  const cache = tradeDepthCacheMake(BOOK, 4);
  // 101 * 1, then + 102 * 2 = 305, then + 104 * 3 = 617. The columns are as long as the limit, so
  // the unused fourth slot stays 0.
  expect([...cache.asks.rowTotal]).toEqual([101, 305, 617, 0]);
  const updated = tradeDepthCacheUpdate(cache, { bids: [['99', '1']] });
  expect([...updated.bids.rowTotal]).toEqual([100, 199, 395, 686]);
  expect(updated.asks).toBe(cache.asks);
});

test('changes joined to one give what they give one by one', () => {
  // The bid at 100 leaves and returns, and the ask at 103 changes twice; the last amount has to
  // win.
  const changes: TradeDepthBook[] = [
    { asks: [['103', '5']], bids: [['100', '0']] },
    {
      asks: [
        ['101', '0'],
        ['103', '6'],
      ],
    },
    {
      bids: [
        ['100', '4'],
        ['99', '2'],
      ],
    },
  ];
  // The limit leaves room to spare: a level cut off between single updates could not come back,
  // though a joined update might keep it.
  const cache = tradeDepthCacheMake(BOOK, 10);
  expect(tradeDepthCacheUpdate(cache, tradeDepthChangesJoin(changes))).toEqual(
    changes.reduce(tradeDepthCacheUpdate, cache),
  );
});
