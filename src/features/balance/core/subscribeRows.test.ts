/*
 * Checks how the rows of the subscription modal are built and which changes follow from its
 * switches.
 */
import type { CurrencyNetwork } from '#/shared/currency/core/currencyMeta';
import { subscribeModalChanges, subscribeModalRows } from './subscribeRows';

test('a provider is named without the ticker that its id begins with', () => {
  const providers = { EUR_SEPA_CLEAR_JUNCTION: { name: 'SEPA' } };
  // The id loses its leading `EUR_`, and the rest becomes `provider`.
  const [row] = subscribeModalRows({ networks: {}, providers }, { ticker: 'EUR', type: 'deposit' });
  expect(row?.params).toEqual({ ticker: 'EUR', type: 'deposit', provider: 'SEPA_CLEAR_JUNCTION' });
});

test('only the switches that differ from the list are sent', () => {
  const base = { ticker: 'USDT', type: 'withdraw' } as const;
  const network = {} as CurrencyNetwork;
  const rows = subscribeModalRows({ networks: { A: network, B: network, C: network } }, base);
  // A and B are subscribed for withdrawals, but C only for deposits, so it counts as off for these
  // rows.
  const list = [
    { ...base, network: 'A' },
    { ...base, network: 'B' },
    { ...base, network: 'C', type: 'deposit' as const },
  ];
  // A is on in both places and is left out. C is newly on. B is missing from the switches, which
  // counts as off, so it is unsubscribed.
  expect(subscribeModalChanges(rows, { A: true, C: true }, list)).toEqual({
    subParams: [{ ...base, network: 'C' }],
    unsubParams: [{ ...base, network: 'B' }],
  });
});
