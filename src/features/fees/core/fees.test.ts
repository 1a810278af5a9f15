/*
 * Checks how entries are grouped, ordered and titled, how fees and limits are worded, and how an
 * entry's terms are found in differently shaped answers. The translator below echoes keys and
 * values, so the expected texts don't depend on a language.
 */
import {
  feesAssetsMake,
  feesAssetsTabs,
  feesEntriesSortByAvailability,
  feesEntryTitle,
  feesFormatFee,
  feesFormatLimit,
} from './fees';
import { type FeesEntry, feesEntryFill } from './feesList';

/**
 * `fees.value.min` with `{ min: '2 BTC' }` becomes `min 2 BTC`.
 */
const t = (key: string, values = {}) =>
  [key.replace('fees.value.', ''), ...Object.values(values)].join(' ');

/**
 * `isWithdrawal` is left out, so setting `isDepositable` to false is enough to close an entry.
 */
const entry = (ticker: string, network: string | null, more: Partial<FeesEntry> = {}) =>
  ({ ticker, network, name: ticker, isDepositable: true, ...more }) as FeesEntry;

// The first EUR entry is fiat and fixes the tab, although a stable one follows. The entry with an
// empty network is dropped.
test('entries become assets on the tab of their first entry, open networks first', () => {
  const assets = feesAssetsMake([
    entry('EUR', null, { isFiat: true, name: 'EUR SEPA', isDepositable: false }),
    entry('BTC', 'Bitcoin'),
    entry('EUR', ''),
    entry('EUR', null, { isStable: true, name: 'EURO card' }),
  ]);

  expect(feesAssetsTabs(assets)).toEqual(['cryptocurrency', 'fiat']);
  // `EURO card` keeps its full name because the ticker is not followed by a space, while `EUR
  // SEPA` is cut to `SEPA`.
  expect(
    assets.map(({ entries }) => feesEntriesSortByAvailability(entries).map(feesEntryTitle)),
  ).toEqual([['EURO card', 'SEPA'], ['Bitcoin']]);
});

// The second row shows that a minimum without a percentage is ignored, the third that `0.12345`
// isn't rounded up to `0.1235`.
test.each([
  [{ fixed: '0.00', percentFlex: '0' }, 'free'],
  [{ fixed: '1', minFlex: '2' }, '1 BTC'],
  [{ percentFlex: '0.12345', maxFlex: '0' }, '0.1234%'],
  [{ percentFlex: '1', minFlex: '2', maxFlex: '5' }, '1%\nminMax 2 BTC 5 BTC'],
  [
    { fixed: '1', percentFlex: '0.1', minFlex: '2', maxFlex: '999999999999999999' },
    '1 BTC + 0.1%\nmin 2 BTC',
  ],
])('the fee %j reads %j', (fee, text) => {
  expect(feesFormatFee(fee, true, 'BTC', t)).toBe(text);
  expect(feesFormatFee(fee, false, 'BTC', t)).toBe('notAvailable');
});

test.each([
  [{}, 'noLimit'],
  [{ minAmount: '0', maxAmount: '999999999999999999' }, 'max 999,999,999,999,999,999 BTC'],
])('the limit %j reads %j', (limit, text) => {
  expect(feesFormatLimit(limit, true, 'BTC', t)).toBe(text);
});

const FEE = { fixed: '1' };
const LIMIT = { minAmount: '5' };

// Where a deposit fee is given it differs from `FEE`, so picking the wrong direction would fail.
test.each([
  ['side by side', { withdrawalFees: FEE, withdrawalLimits: LIMIT }],
  ['by direction', { deposit: { fee: { fixed: '0' } }, withdraw: { fee: FEE, limit: LIMIT } }],
  ['by kind', { fee: { deposit: { fixed: '0' }, withdraw: FEE }, limit: { withdraw: LIMIT } }],
])('a withdrawal’s fee and limit are found where they are sent %s', (_form, terms) => {
  const filled = feesEntryFill({ ...entry('USDT', 'TRC20'), ...terms });
  expect(filled).toMatchObject({ withdrawFee: FEE, withdrawLimit: LIMIT });
});
