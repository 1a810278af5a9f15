/*
 * Checks the wealth calculation on a priced coin, the stable coin and a currency without a rate.
 */
import { balanceTotalCacheEntry } from '#/shared/currency/balance/balanceTotal';
import { cryptoCardTotalWealth } from './totalWealth';

test('assets and wallets add up to the same total, the largest first, without what has no worth', () => {
  const entry = balanceTotalCacheEntry('BTC');
  const { assets, total, wallets } = cryptoCardTotalWealth(
    {
      USDT: { ...entry, main: '0.1', bots: '0.2', total: '0.3' },
      BTC: { ...entry, spot: '0.5', main: '0.1', bots: null, total: '0.6' },
      UNPRICED: { ...entry, earn: '9', total: '9' },
    },
    { BTC: 100 },
  );
  // BTC gives 0.6 × 100 = 60 and USDT 0.3 at par; UNPRICED adds nothing.
  expect(total.toFixed()).toBe('60.3');
  expect(assets.map(({ ticker, worth }) => `${ticker} ${worth}`)).toEqual(['BTC 60', 'USDT 0.3']);
  // Main joins two currencies: 0.1 USDT + 0.1 × 100.
  expect(wallets.map(({ wallet, worth }) => `${wallet} ${worth}`)).toEqual([
    'spot 50',
    'main 10.1',
    'bots 0.2',
  ]);
});
