/*
 * Builds a small currency cache and asks depositMemoIsNeeded about networks given by code or by
 * name.
 */
import { currencyCacheMake } from '#/shared/currency/core/currencyCache';
import { depositMemoIsNeeded } from './depositAddresses';

const { aliases, data } = currencyCacheMake({
  EOS: { networks: { EOS: { memo: { required: true } } } },
  TON: { networks: { TON: {} }, withdrawMemoRequired: true },
  USDT: { networks: { TRC20: { name: 'Tron' } } },
  XRP: { name: 'Ripple', withdrawMemoRequired: true },
});

// No currency names XRPL, so the answer falls back to XRP, the one entry without networks, which
// requires a memo.
test.each([
  ['EOS', true],
  ['TON', true],
  ['Tron', false],
  ['Ripple', true],
  ['XRPL', true],
])('an address on %s without a memo may be incomplete: %s', (network, isNeeded) => {
  expect(depositMemoIsNeeded({ aliases, data }, network)).toBe(isNeeded);
});
