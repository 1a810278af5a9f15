/*
 * Takes side words as an exchange tells them and checks what is sent back. All the steps share one
 * map of spellings that lasts, so their order matters.
 */
import { positionSideReturn, positionSideTake } from './positionSides';

const returned = (positionSide: string) =>
  positionSideReturn({ market: 'BTC_PERP', positionSide }).positionSide;

test('the sides go back to the exchange in its own words', () => {
  expect(returned('hedge_short')).toBe('hedge_short');
  expect(['BOTH', 'LONG', null, '1'].map(positionSideTake)).toEqual([
    'one_way',
    'hedge_long',
    'one_way',
    '1',
  ]);
  // SHORT was never heard here: it was derived when LONG was taken.
  expect(['one_way', 'hedge_short'].map(returned)).toEqual(['BOTH', 'SHORT']);
  // What the app has taken already tells nothing of the exchange.
  positionSideTake('hedge_short');
  expect(returned('hedge_long')).toBe('LONG');
});
