/*
 * Checks which holding a top-up converts from, using plain balances and fixed rates.
 */
import { topUpPickMoneyAsset } from './topUpPickMoneyAsset';

/**
 * With these, 100 ADA is worth 200 and beats 150 USDT, while 50 SOL is also worth 200 and makes
 * the tie. XYZ has no rate on purpose.
 */
const rates = { ADA: '2', DBTC: '90000', SOL: '4', USDT: '1' };
const spotOf = (amounts: Record<string, string>) =>
  Object.fromEntries(Object.entries(amounts).map(([ticker, available]) => [ticker, { available }]));

test.each<[string, Record<string, string>, string, string]>([
  ['what is worth most', { USDT: '150', ADA: '100' }, 'BTC', 'ADA'],
  ['never the target', { SOL: '1', ADA: '100' }, 'ADA', 'SOL'],
  ['the first of equals', { SOL: '50', ADA: '100' }, 'BTC', 'SOL'],
  ['the stable coin when nothing counts', { DBTC: '1', ADA: '0', XYZ: '9' }, 'BTC', 'USDT'],
])('a top-up converts %s', (_name, amounts, target, picked) => {
  expect(topUpPickMoneyAsset(spotOf(amounts), rates, target)).toBe(picked);
});
