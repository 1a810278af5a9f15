/*
 * Pins down when a euro top-up is offered and which currencies can pay a fee, with balances set
 * right at the edge of the cost.
 */
import { cryptoCardOrderCurrencyList, cryptoCardOrderShouldShowPlatformPay } from './feeRules';

const TEN_EUROS = { cost: '10', costCurrency: 'EUR' };

// The first amount is short by 1e-18, which a float would round up to 10. The dollar cost gets no
// offer, since its shortfall in euros is unknown.
test.each([
  ['9.999999999999999999', 'EUR', [], true],
  ['10', 'EUR', [], false],
  ['0', 'USD', [], false],
  ['0', 'EUR', ['EUR'], false],
])(
  'with %s EUR for 10 %s and deposits of %j barred, a top-up is offered: %s',
  (amount, costCurrency, deposit, isOffered) => {
    const user = { restrictedAssets: { deposit } };
    const cost = { cost: '10', costCurrency };
    expect(cryptoCardOrderShouldShowPlatformPay(user, { EUR: { amount } }, cost, 'EUR')).toBe(
      isOffered,
    );
  },
);

test('held coins come first, barred ones not at all, and euros only when they cover the cost', () => {
  const user = { restrictedAssets: { withdraw: ['KXT'] } };
  const list = (amount: string, pendingDepositAmount?: string) => {
    const balance = { BTC: { amount: '1' }, EUR: { amount, pendingDepositAmount } };
    return cryptoCardOrderCurrencyList(user, balance, TEN_EUROS);
  };
  expect(list('9.99')).toEqual(['BTC', 'USDT', 'USDC', 'ETH']);
  // A pending deposit of 0.01 is held back, so this 10 counts as less than the cost.
  expect(list('10', '0.01')).toEqual(['BTC', 'USDT', 'USDC', 'ETH']);
  expect(list('10')).toEqual(['EUR', 'BTC', 'USDT', 'USDC', 'ETH']);
});
