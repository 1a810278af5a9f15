/*
 * Checks the withdrawal rules as plain functions, with no form or screen. Most cases start from
 * one valid set of values and terms and override a part of it, so an issue that turns up comes
 * from the override. The figures are picked to land on the edges of rounding, limits and fees.
 */
import type { FeesEntry } from '#/features/fees/core/feesList';
import type { CurrencyMeta, CurrencyNetwork } from '#/shared/currency/core/currencyMeta';
import {
  memoFromScan,
  type WithdrawTerms,
  withdrawDraftFill,
  withdrawFormIssues,
  withdrawMax,
  withdrawQuote,
  withdrawRequestMake,
  withdrawWaysFill,
} from './withdrawForm';

const network = { addressPattern: '^T\\w{3}$', memo: { exists: false } } as CurrencyNetwork;
/**
 * The spendable balance has one decimal more than the currency, which makes rounding visible. A
 * maxAmount of 0 stands for no limit.
 */
const TERMS: WithdrawTerms = {
  currency: { decimal: 2, isFiat: false, ticker: 'USDT' },
  network,
  fees: { withdrawFee: { fixed: '1' }, withdrawLimit: { minAmount: '10', maxAmount: '0' } },
  spendable: '100.129',
};
/**
 * The memo is filled although the network takes none, so that the request can be seen to drop it.
 */
const VALUES = {
  network: 'TRC20',
  address: 'Tabc',
  memo: '7',
  holder: '',
  amount: '100.12',
};
const BANK = { currency: { ...TERMS.currency, isFiat: true } };

test.each([
  [undefined, ['SEPA']],
  [{ bank: { name: 'Bank' }, card: { name: 'Card' } }, ['Bank']],
])('euros with the providers %j leave by %j', (providers, ways) => {
  // Without providers, the Card entry falls out as it takes no withdrawals and SWIFT as it is in
  // USD. With providers, Bank stays because no fee entry speaks against it, while Card is refused
  // by its own.
  const entry = { isFiat: true, isWithdrawal: true, network: null, ticker: 'EUR' };
  const fees = [
    { ...entry, code: 'SEPA', name: 'EUR SEPA' },
    { ...entry, code: 'Card', isWithdrawal: false, name: 'EUR Card' },
    { ...entry, code: '', name: '', network: '' },
    { ...entry, code: 'SWIFT', name: 'USD SWIFT', ticker: 'USD' },
  ] as FeesEntry[];
  const euro = { isFiat: true, providers, ticker: 'EUR' } as CurrencyMeta;
  const { networks = {} } = withdrawWaysFill(euro, fees);
  expect(Object.values(networks).map(({ name }) => name)).toEqual(ways);
});

test.each<[Partial<typeof VALUES>, Partial<WithdrawTerms>, string[]]>([
  [{}, {}, []],
  [{}, { network: undefined }, ['network']],
  [{ address: '0xabc' }, {}, ['address']],
  [{ amount: '100.13' }, {}, ['amount']],
  [{ amount: '9.99' }, {}, ['amount']],
  [{ amount: '1' }, { fees: { withdrawFee: { fixed: '1' }, withdrawLimit: {} } }, ['amount']],
  [{ memo: '' }, { network: { ...network, memo: { exists: true, required: true } } }, ['memo']],
  [{ address: 'de89 3704 0044 0532 0130 00', holder: 'Ann Lee' }, BANK, []],
  [{ address: 'DE89370400440532013001' }, BANK, ['address', 'holder']],
])('%j under %j has issues in %j', (values, terms, fields) => {
  // Fields are compared in order, so the rows also fix the order in which issues are told.
  const issues = withdrawFormIssues({ ...VALUES, ...values }, { ...TERMS, ...terms });
  expect(issues.map(({ field }) => field)).toEqual(fields);
});

test.each([
  [{ fixed: '1', percentFlex: '0.1', maxFlex: '0' }, '1.11', '99.01'],
  [{ percentFlex: '10', maxFlex: '5' }, '5', '95.12'],
  [{ fixed: '1', percentFlex: '0', minFlex: '2' }, '1', '99.12'],
])('%j takes %s of 100.12 and leaves %s', (withdrawFee, fee, amount) => {
  // In the first row 0.1% of 100.12 is 0.10012, and with the fixed 1 the fee comes to 1.11 after
  // rounding up. In the second, 10% would be 10.012 but is capped at 5. In the third, a percentage
  // of 0 switches off the minimum of 2.
  const terms = { ...TERMS, fees: { withdrawFee, withdrawLimit: {} } };
  expect(withdrawQuote('100.12', terms)).toEqual({ amount, fee });
});

test.each([
  ['ripple:rEb8TK3g?amount=5&dt=1234', '1234'],
  ['cosmos:cosmos1qy3?memo=order%2077', 'order 77'],
  ['rEb8TK3g', undefined],
])('the code %s names the memo %s', (text, memo) => {
  expect(memoFromScan(text)).toBe(memo);
});

test('the maximum and the request carry nothing that the network does not take', () => {
  // 100.129 is cut to 100.12; rounding to 100.13 would ask for more than there is.
  expect(withdrawMax(TERMS).toFixed()).toBe('100.12');
  expect(withdrawRequestMake(VALUES, TERMS)).toEqual({
    ticker: 'USDT',
    network: 'TRC20',
    amount: '100.12',
    address: 'Tabc',
  });
});

test('the review names the listed fee only where the exchange tells nothing of its own', () => {
  const quote = withdrawQuote('100', TERMS);
  const draft = { id: '1', type: 'withdraw' };
  expect(withdrawDraftFill(draft, quote)).toEqual({ ...draft, fee: '1', receive: '99' });
  // A told fee of 0 is still an answer, so the draft stays as it is and receive isn't filled in.
  expect(withdrawDraftFill({ ...draft, fee: '0' }, quote)).toEqual({ ...draft, fee: '0' });
});
