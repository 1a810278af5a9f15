/*
 * Checks how a shortfall of the main balance is matched with another balance, and what counts as
 * held in the first place. Each table row runs through `balanceGapFind`, and the result is
 * flattened into one string.
 */
import { Decimal } from '#/shared/other/decimal';
import {
  type BalanceHoldings,
  type BalanceNeed,
  balanceGapFind,
  balanceHoldingsMake,
} from './balancePayer';

// At 8 decimals a lack of 0.999999999 becomes 1, while holdings of 0.000000009 round down to 0 and
// can't help. That way the amount offered covers the need and is really there.
test.each<[string, BalanceHoldings, string | undefined, string | undefined]>([
  ['enough is there', { main: '1', spot: '5' }, '1', undefined],
  ['another has the rest', { main: '0.3', spot: '5' }, '1', 'spot: 0.7 of 5'],
  ['a part is better than nothing', { main: '0', spot: '0.4' }, '1', 'spot: 0.4 of 0.4'],
  ['the one that covers it wins', { main: '0', spot: '0.4', margin: '2' }, '1', 'margin: 1 of 2'],
  ['collateral stays if it can', { main: '0', spot: '1', margin: '9' }, '1', 'spot: 1 of 1'],
  ['else the one with most', { main: '0', spot: '0.1', margin: '0.2' }, '1', 'margin: 0.2 of 0.2'],
  ['the rest is rounded up', { main: '0.000000001', spot: '5' }, '1', 'spot: 1 of 5'],
  ['less than can be moved', { main: '0', spot: '0.000000009' }, '1', undefined],
  ['an empty balance, nothing typed', { main: '0', spot: '5' }, undefined, 'spot: all of 5'],
  ['something is there, nothing typed', { main: '1', spot: '5' }, undefined, undefined],
  ['nobody can tell how much', { main: '1', spot: '5' }, 'more', 'spot: all of 5'],
  ['the balance isn’t known yet', { spot: '5' }, '1', undefined],
  ['nobody has any', { main: '0', spot: '0', margin: '0' }, '1', undefined],
])('%s', (_, holdings, needed, expected) => {
  // Undefined and "more" pass through as they are; only a number becomes a Decimal.
  const need = needed && needed !== 'more' ? new Decimal(needed) : (needed as BalanceNeed);
  const gap = balanceGapFind('main', holdings, need, 8);
  expect(gap && `${gap.from}: ${gap.amount ?? 'all'} of ${gap.held}`).toBe(expected);
});

// Main gives 7 - 6 = 1, and spot gives its available 2 without the frozen 3.
test('only what is free counts as held', () => {
  const spot = { BTC: { available: '2', freeze: '3', total: '5' } };
  const main = { BTC: { amount: '7', pendingDepositAmount: '6' } };
  expect(balanceHoldingsMake('BTC', { main, spot })).toEqual({ main: '1', spot: '2' });
});
