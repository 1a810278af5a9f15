/*
 * Checks the card, account, cashback and transaction rules against small hand-made records. The
 * builders at the top fill in only the fields that the rules read and cast the rest away, so a
 * rule that starts reading another field needs it added there. Most rules run as tables of cases,
 * and statuses that the app doesn't know are among them. The last test drives the transaction
 * loader with an in-memory list instead of the service.
 */
import type {
  CryptoCardAccountStatus,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { pageIsFinal } from '#/shared/api/core/query/page';
import type { CryptoCardAccount } from './api/cryptoCardAccounts';
import type { CryptoCardRecord } from './api/cryptoCards';
import {
  type CryptoCardTransactionRecord,
  cryptoCardTransactionListPageFetch,
} from './api/cryptoCardTransactions';
import {
  cryptoCardAccountPreferredCurrency,
  cryptoCardAccountsPollInterval,
} from './cryptoCardAccountRules';
import { cryptoCardCanActivate, cryptoCardCanOrderType, cryptoCardMayPay } from './cryptoCardRules';
import {
  cryptoCardCashbackPercentMax,
  cryptoCardTransactionAmountCharged,
} from './cryptoCardTransactionRules';

/**
 * `more` replaces whole fields, not parts of them: a case that changes the account's amount must
 * repeat its currency.
 */
const transaction = (more: object) =>
  ({
    status: 'success',
    categoryLabel: 'food',
    account: { amount: '10', currency: 'EUR' },
    fee: { amount: '2' },
    refund: null,
    ...more,
  }) as CryptoCardTransactionRecord;

const accounts = (
  eur: CryptoCardAccountStatus,
  usd: CryptoCardAccountStatus,
): CryptoCardAccount[] => [
  { accountId: '', currency: 'EUR', provider: 'wallester', status: eur },
  { accountId: '', currency: 'USD', provider: 'brenholt', status: usd },
];

const cards = (...types: CryptoCardType[]) => types.map((type) => ({ type }) as CryptoCardRecord);

// The unknown status passes both checks because each rule excludes known states: it isn't active
// or closed, so it can be activated, and it isn't in the list of states that can't pay.
test.each([
  ['ordered', { canActivate: true, mayPay: false }],
  ['active', { canActivate: false, mayPay: true }],
  ['closed', { canActivate: false, mayPay: false }],
  ['a word that the app doesn’t know', { canActivate: true, mayPay: true }],
])('a card that is %s', (status, expected) => {
  const card = { status, type: 'physical' } as CryptoCardRecord;
  const found = { canActivate: cryptoCardCanActivate(card), mayPay: cryptoCardMayPay(card) };
  expect(found).toEqual(expected);
});

// All start from 10 with a fee of 2. The purchase gives 10 − 3 = 7, cash gives 10 + 2 = 12, and
// the refund of 12 gives 10 − 12 + 2 = 0. The last case would come out as 0.19999999999999998 with
// plain numbers.
test.each([
  ['a purchase leaves its fee out', { refund: { amount: '3' } }, '7'],
  ['cash counts its fee', { categoryLabel: 'atm_withdrawal' }, '12'],
  ['a refund with the fee leaves nothing', { refund: { amount: '12' } }, '0'],
  ['a declined payment is nothing', { status: 'declined' }, '0'],
  [
    'cents are exact',
    { account: { amount: '0.3', currency: 'EUR' }, refund: { amount: '0.1' } },
    '0.2',
  ],
])('charged amount: %s', (_, more, amount) => {
  expect(cryptoCardTransactionAmountCharged(transaction(more))).toEqual({
    amount,
    currency: 'EUR',
  });
});

// "BTC" has no account here, so that wish is dropped. An account with an unknown status is
// preferred to a rejected one, and without a list even a wish for USD yields EUR.
test.each([
  [accounts('finished', 'not_initiated'), 'USD', 'USD'],
  [accounts('pending', 'kyc_document_expired'), 'BTC', 'USD'],
  [accounts('not_initiated', 'rejected'), undefined, 'USD'],
  [accounts('rejected', 'of_a_newer_service' as never), undefined, 'USD'],
  [accounts('not_initiated', 'not_initiated'), undefined, 'EUR'],
  [undefined, 'USD', 'EUR'],
])(
  'the current account is the wished, the finished, the opened one, else EUR (%#)',
  (list, wished, currency) => {
    expect(cryptoCardAccountPreferredCurrency(list, wished)).toBe(currency);
  },
);

test('accounts are polled quickly while one is pending, slowly while one is verified again', () => {
  // Both states are present, and the shorter interval wins.
  expect(cryptoCardAccountsPollInterval(accounts('kyc_reverification_pending', 'pending'))).toBe(
    5_000,
  );
  expect(cryptoCardAccountsPollInterval(accounts('kyc_reverification_pending', 'finished'))).toBe(
    30_000,
  );
  // A waiting list isn't polled, and false turns polling off.
  expect(cryptoCardAccountsPollInterval(accounts('wait_list', 'finished'))).toBe(false);
});

// A disposable card doesn't count as the virtual one. Brenholt issues no physical card, so its
// holder of a virtual card is offered nothing more.
test.each([
  [cards('disposable'), 'wallester', 'virtual'],
  [cards('virtual'), 'wallester', 'physical'],
  [cards('virtual'), 'brenholt', undefined],
  [cards('physical', 'virtual'), 'wallester', undefined],
  [undefined, 'wallester', undefined],
] as const)('only a card that the provider issues is offered next (%#)', (list, provider, type) => {
  expect(cryptoCardCanOrderType(list, provider)).toBe(type);
});

test('the highest cashback is the catalogue’s, among the selected categories', () => {
  const catalogue = [
    { categoryId: 'a', percent: '9.5' },
    { categoryId: 'b', percent: '10' },
  ];
  // The percents are strings, and as text "9.5" would sort above "10".
  expect(cryptoCardCashbackPercentMax(catalogue, [])).toBe(10);
  // A selection only picks ids: its own 50 is ignored in favour of the catalogue's 9.5.
  expect(cryptoCardCashbackPercentMax(catalogue, [{ categoryId: 'a', percent: 50 }])).toBe(9.5);
  expect(cryptoCardCashbackPercentMax(catalogue, [{ categoryId: 'gone', percent: 50 }])).toBe(0);
});

test('one load of transactions goes on until it reaches a second day', async () => {
  // Noon stays clear of midnight, so taking off 86,400 seconds lands on the day before even if the
  // clocks change.
  const noon = new Date(2026, 4, 10, 12).getTime() / 1000;
  const all = [noon, noon, noon, noon - 86_400, noon - 86_400].map((createdAt, id) =>
    transaction({ createdAt, id }),
  );
  const load = (from: number) =>
    cryptoCardTransactionListPageFetch(from, async (offset) => ({
      data: all.slice(offset, offset + 2),
      pagination: { offset, limit: 2 },
    }));
  // The first page of two holds one day only, so a second is fetched. Its last row is from the day
  // before, which ends the load with four rows reported as one page.
  expect(await load(0)).toMatchObject({
    data: all.slice(0, 4),
    pagination: { offset: 0, limit: 4 },
  });
  // One row where two were asked for: the list has ended, though no second day was seen.
  expect(await load(4)).toMatchObject({ data: all.slice(4), pagination: { offset: 4, limit: 2 } });

  // An exchange that doesn't know offsets gives the same page again.
  const first = { data: all.slice(0, 2), pagination: { offset: 0, limit: 2 } };
  // Both rows are of one day, so the loader wants more and gets the same page back. It must
  // neither add the rows twice nor go on asking.
  const repeated = await cryptoCardTransactionListPageFetch(0, async () => first);
  expect(repeated.data).toEqual(first.data);
  expect(pageIsFinal(repeated)).toBe(true);
});
