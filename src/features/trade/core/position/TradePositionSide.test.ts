/*
 * Checks the translation of position sides in both directions, where the spelling met while taking
 * sides decides how later ones are sent back.
 */
import { tradePositionSideReturn, tradePositionSideTake } from './TradePositionSide';

test('the sides go back to the exchange in its own words', () => {
  // Has to run before any side is taken, since what is taken is remembered.
  expect(tradePositionSideReturn('hedge_short')).toBe('hedge_short');
  expect(['BOTH', 'LONG', null, '1'].map(tradePositionSideTake)).toEqual([
    'one_way',
    'hedge_long',
    'one_way',
    '1',
  ]);
  expect((['one_way', 'hedge_short'] as const).map(tradePositionSideReturn)).toEqual([
    'BOTH',
    'SHORT',
  ]);
  // What the app has taken already tells nothing of the exchange.
  tradePositionSideTake('hedge_short');
  expect(tradePositionSideReturn('hedge_long')).toBe('LONG');
});
