/*
 * Runs the P2P rules on amounts, destinations, receipts and off-hours against tables of cases. The
 * cases use real modules with a stub translator, so an expected error is a short key followed by
 * its values. Two builders of defaults, one for settings and one for form values, let a case name
 * only what differs.
 */
import type { Translator } from '#/shared/localization/t';
import { type P2pAmountSide, p2pAmountSchemaMake, p2pAmountsOf, p2pArriving } from './p2pAmount';
import {
  type P2pDestinationValues,
  p2pDepositDestinationKind,
  p2pDestinationResolve,
  p2pDestinationSchemaMake,
  p2pRequisiteFormat,
} from './p2pDestination';
import type { P2pType } from './p2pEnums';
import { p2pIsOffHours } from './p2pOffHours';
import { p2pReceiptValidate } from './p2pReceipt';
import { type P2pSetting, p2pSettingPreselect, p2pSettingRead } from './p2pSettings';

/**
 * Keeps the last part of the key and appends the values in the order they were passed:
 * `validation.maxAmount` with UAH and 5,000 reads "maxAmount UAH 5,000". Reordering the properties
 * in the code under test would break these expectations.
 */
const t = ((key: string, values = {}) =>
  [key.split('.').at(-1), ...Object.values(values)].join(' ')) as Translator;

/**
 * `more` is spread last, so it overrides any default. The limits are in fiat for both types.
 */
function settingMake(type: P2pType, more?: Partial<P2pSetting>): P2pSetting {
  const pair = type === 'deposit' ? { from: 'UAH', to: 'USDT' } : { from: 'USDT', to: 'UAH' };
  const terms = { rate: '41.5', minAmount: '100', maxAmount: '5000' };
  return { type, ...pair, ...terms, paymentMethod: 'card', validationFlow: [], ...more };
}

// The columns are the type, the edited side, the typed text, both resulting amounts and the
// errors. The rows sit on the edges: at 41.5, 5000 passes and 5000.01 doesn't, and withdrawing
// 2.409639 brings 100 while 2.409638 brings 99.99, below the minimum.
test.each<[P2pType, P2pAmountSide, string, string, string, object]>([
  ['deposit', 'give', '100', '100', '2.409639', {}],
  ['deposit', 'receive', '2.5', '103.75', '2.5', {}],
  ['deposit', 'receive', '25.50001', '1058.25', '25.50001', {}],
  ['deposit', 'receive', '120.481928', '5000', '120.481928', {}],
  ['withdraw', 'give', '2.409639', '2.409639', '100', {}],
  ['withdraw', 'receive', '100', '2.409639', '100', {}],
  ['deposit', 'give', '5000', '5000', '120.481928', {}],
  ['deposit', 'give', '5000.01', '5000.01', '120.482169', { give: 'maxAmount UAH 5,000' }],
  ['deposit', 'receive', '1', '41.5', '1', { give: 'minAmount USDT 2.409639' }],
  ['withdraw', 'give', '2.409638', '2.409638', '99.99', { receive: 'minAmount USDT 2.409639' }],
  [
    'withdraw',
    'give',
    '200',
    '200',
    '8300',
    { give: 'notEnoughBalance', receive: 'maxAmount USDT 120.481928' },
  ],
  ['deposit', 'give', '', '', '', { give: 'required', receive: 'required' }],
])('%s, typing %s %j', (type, editedSide, typed, give, receive, errors) => {
  const setting = settingMake(type);
  const amounts = p2pAmountsOf(setting, editedSide, typed);
  expect(amounts).toEqual({ give, receive });
  // With a balance of 50, only the withdrawal of 200 is refused for it. Deposits giving 100 or
  // more pass, which shows that the balance doesn't bind them.
  expect(p2pAmountSchemaMake({ balance: '50', editedSide, setting }, t)(amounts)).toEqual(errors);
});

test.each([
  ['17.3', '17.299977'],
  ['2.50', undefined],
])('a deposit of %s USDT brings %s', (receive, arriving) => {
  // The rate of 41.87 makes 17.3 cost a fraction of a cent; at 41.5, 2.50 costs exactly 103.75 and
  // nothing is lost.
  const terms = settingMake('deposit', { rate: receive === '17.3' ? '41.87' : '41.5' });
  expect(p2pArriving(terms, p2pAmountsOf(terms, 'receive', receive))).toBe(arriving);
});

test.each([
  ['bank_transfer', ['card', 'unheard_of', 'tbc_iban', 'numeric_account'], 'iban'],
  ['bank_transfer', [], 'account'],
  ['card', ['tbc_iban'], 'card'],
  ['cash', ['tbc_iban'], 'card'],
  ['BANK', ['IBAN'], 'iban'],
  ['SEPA', 'ACCOUNT', 'account'],
])('%s with the flows %j asks for %s', (paymentMethod, validationFlow, kind) => {
  // The cast lets one case pass a bare string instead of a list, which `p2pSettingRead` wraps into
  // one.
  const setting = { paymentMethod, validationFlow: validationFlow as string[] };
  expect(p2pDestinationResolve(p2pSettingRead(setting)).kind).toBe(kind);
});

// The unsupported cash setting stands first on purpose. The destination look-up skips it, but the
// preselection doesn't filter by method, so a country without a match falls back to it as the
// first of the list.
test('look-ups skip unsupported methods, and prefer the user’s country', () => {
  const cash = settingMake('deposit', { paymentMethod: 'cash' });
  const bank = settingMake('deposit', { paymentMethod: 'bank_transfer', countries: ['UA'] });
  const order = { currencyFrom: 'UAH', currencyTo: 'USDT' };
  expect(p2pDepositDestinationKind([cash, bank], order)).toBe('account');
  expect(p2pDepositDestinationKind(undefined, order)).toBe('card');
  expect(p2pSettingPreselect([cash, bank], 'UA')).toBe(bank);
  expect(p2pSettingPreselect([cash, bank], 'LT')).toBe(cash);
});

/**
 * Paired below with the number 1, which would fail by itself, to show that a saved card switches
 * the number's check off.
 */
const savedCard = { cardName: '', cardNumber: '', expirationDate: '', token: 'card' };

test.each<[string, Partial<P2pDestinationValues>, object]>([
  ['card', { cardNumber: '4242 4242 4242 4242', name: '  ' }, {}],
  ['card', { cardNumber: '4242 4242 4242 4241' }, { cardNumber: 'creditCardNumber' }],
  ['card', { cardNumber: '378282246310005' }, { cardNumber: 'lengthExact 16' }],
  ['card', { cardNumber: '1', savedCard }, {}],
  [
    'card',
    { name: "O'Neil", consent: false },
    { cardNumber: 'required', name: 'latin', consent: 'required' },
  ],
  ['tbc_iban', { address: 'ge29 nb00 0000 0101 9049 17' }, {}],
  ['tbc_iban', { address: 'GE29NB0000000101904918' }, { address: 'ibanInvalid' }],
  ['numeric_account', { address: '1'.repeat(14) }, { address: 'lengthMin 15' }],
  [
    'numeric_account',
    { address: '1'.repeat(35), name: 'a'.repeat(256) },
    { address: 'lengthMax 34', name: 'lengthMax 255' },
  ],
])('destination %s %#', (flow, values, errors) => {
  // Every flow but card needs a bank transfer, as the flows are ignored for other methods.
  const paymentMethod = flow === 'card' ? 'card' : 'bank_transfer';
  const rule = p2pDestinationResolve({ paymentMethod, validationFlow: [flow] });
  // Consent is given by default, so it appears among the errors only where a case withdraws it.
  const empty = { address: '', cardNumber: '', savedCard: null, name: '', consent: true };
  expect(p2pDestinationSchemaMake(rule, t)({ ...empty, ...values })).toEqual(errors);
});

test('numbers are shown in groups of four', () => {
  // The misplaced space has to go before grouping, and the odd 17th digit forms a group of its
  // own.
  expect(p2pRequisiteFormat('12 345678901234567', 'account')).toBe('1234 5678 9012 3456 7');
  expect(p2pRequisiteFormat('1234567890123456', 'card')).toBe('1234 5678 9012 3456');
});

// The sizes lie at the limit and one byte above it. The oversized HEIC image shows that the format
// is reported before the size.
test.each([
  [{ mimeType: 'application/pdf', size: 5_242_880 }, undefined],
  [{ mimeType: 'image/png', size: 5_242_881 }, 'size'],
  [{ mimeType: 'image/jpg' }, undefined],
  [{ mimeType: 'image/heic', size: 5_242_881 }, 'format'],
  [{ size: 1 }, 'format'],
])('receipt %j: %s', (file, error) => {
  expect(p2pReceiptValidate(file)).toBe(error);
});

test('off-hours pass midnight and exclude their end', () => {
  // The Z fixes the times to UTC, so the result doesn't depend on the time zone of the machine.
  const isOff = (time: string) => p2pIsOffHours(new Date(`2026-01-01T${time}Z`));
  expect(['21:59', '22:00', '05:59', '06:00'].map(isOff)).toEqual([false, true, true, false]);
});
