/*
 * Checks how deals are folded into bars: widening, skipping known deals, filling gaps and
 * ordering, plus where weekly bars begin.
 */
import type { TradeDeal } from '../../deals/TradeDeal';
import { tradeChartBarsFold } from './tradeChartBarFold';

const MINUTE = 60_000;

function deal(id: number, seconds: number, price: string, amount = '2'): TradeDeal {
  return { id: String(id), time: seconds, price, amount, type: 'sell' };
}

/**
 * Covers the first minute from 1970, so a deal at 30 seconds lies in it and one at 181 seconds
 * starts the bar at 180.
 */
const bar = { time: 0, open: 10, high: 12, low: 9, close: 11, volume: 5 };

test.each([
  ['a deal widens its bar', [deal(7, 30, '13')], [{ ...bar, high: 13, close: 13, volume: 7 }]],
  ['deals that the history holds don’t count twice', [deal(5, 30, '99')], [bar]],
  [
    'bars without deals keep the last price',
    [deal(7, 181, '8')],
    [
      bar,
      { time: MINUTE, open: 11, high: 11, low: 11, close: 11, volume: 0 },
      { time: 2 * MINUTE, open: 11, high: 11, low: 11, close: 11, volume: 0 },
      { time: 3 * MINUTE, open: 8, high: 8, low: 8, close: 8, volume: 2 },
    ],
  ],
  [
    'deals come newest first',
    [deal(8, 62, '14'), deal(7, 61, '15')],
    [bar, { time: MINUTE, open: 15, high: 15, low: 14, close: 14, volume: 4 }],
  ],
])('%s', (_, deals, bars) => {
  // Folding changes bars in place, so each case gets its own copy. Deal 5 counts as held already.
  const open = { bars: [{ ...bar }], lastDealId: '5' };
  tradeChartBarsFold(open, deals, 60);
  expect(open.bars).toEqual(bars);
});

test('weeks begin on Thursdays, as counted from 1970', () => {
  const open = { bars: [], lastDealId: '' };
  // The 26th is a Saturday; its seven-day bar starts two days earlier.
  tradeChartBarsFold(open, [deal(1, Date.UTC(2026, 11, 26) / 1000, '1')], 604_800);
  expect(open.bars).toMatchObject([{ time: Date.UTC(2026, 11, 24) }]);
});
