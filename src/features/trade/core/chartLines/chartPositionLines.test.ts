/*
 * Checks which lines the positions of a market get, in which order, and how the entry line changes
 * once profits are shown.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { themeDark } from '#/shared/designSystem';
import type { TradePosition } from '../position/TradePosition';
import { chartPositionLines } from './chartPositionLines';

/**
 * This tick size leaves one decimal, which is why the liquidation price 50.19 is expected at 50.1.
 */
const market = { ...marketMetaGuess('BTC_PERP'), tickSize: '0.1' };

function positionMake(id: number, change: Partial<TradePosition>): TradePosition {
  const figures = { amount: '2', base_price: '100', liq_price: '', margin: '1', pnl: '-1.5' };
  return { id: String(id), market: 'BTC_PERP', position_side: 'one_way', ...figures, ...change };
}

/**
 * From an entry at 100, a liquidation at 600 is exactly 500 percent away and still drawn, while
 * 700 is 600 percent away and dropped.
 */
const positions = [
  positionMake(1, { liq_price: '50.19' }),
  positionMake(2, { amount: '-3', liq_price: '600' }),
  positionMake(3, { amount: '-3', liq_price: '700' }),
];

test('profits come first, then each position with its liquidation price, unless that is far away', () => {
  const options = {
    canCancel: true,
    market,
    maybeHide: (text: string) => text,
    theme: themeDark,
  };
  const lines = chartPositionLines(positions, { ...options, isPnlShown: true });
  expect(lines.map(({ lineId, price }) => [lineId, price])).toEqual([
    ['pnl-3', 100],
    ['pnl-2', 100],
    ['pnl-1', 100],
    ['pos_1', 100],
    ['liq-1', 50.1],
    ['pos_2', 100],
    ['liq-2', 600],
    ['pos_3', 100],
  ]);
  // The long position 1 loses 1.5, so its text has the colour of a fall although it says LONG.
  expect(lines[2]).toMatchObject({
    canClose: true,
    quantity: '2',
    text: ' P&L -1.5     ▲ LONG ',
    textColor: themeDark.color.candleSell,
  });
  expect(lines[3]!.customization).toEqual({ forcePriceAxisLabel: false });

  // Without profits the entry line comes first, in its own colour, and nothing is said about its
  // axis label.
  const [entry] = chartPositionLines(positions, { ...options, isPnlShown: false });
  expect(entry).toMatchObject({ lineId: 'pos_1', lineColor: themeDark.color.candleBuy });
  expect(entry).not.toHaveProperty('customization');
});
