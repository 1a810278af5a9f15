/*
 * Pins down the sums of a check (least amount, what arrives, how fees read) and which fields its
 * forms refuse. Tables pair inputs with expected results, and the functions are called directly,
 * with no rendering or requests.
 */
import type { z } from 'zod';
import {
  checkAmountSchema,
  checkEmailSchema,
  checkNewSecurityCodeSchema,
  checkRecipientSchema,
} from './checkForms';
import { checkMinimum, checkReceive, createFeesString } from './checkRules';

// 10 / 3 is cut off after eight decimals. A rate of zero or none gives no minimum instead of a
// division by zero.
test.each([
  [undefined, '3', undefined],
  ['10', '3', '3.33333333'],
  ['10', '0', undefined],
  ['10', undefined, undefined],
])('a least worth of %s at a rate of %s is %s', (minAmount, rate, minimum) => {
  expect(checkMinimum({ minAmount }, rate)).toBe(minimum);
});

// A fee of 100 leaves exactly nothing and so counts like one of 101.
test('only an amount above the fee arrives', () => {
  const fees = ['0.5', '100', '101', undefined];
  expect(fees.map((fee) => checkReceive('100', fee))).toEqual([
    '99.5',
    undefined,
    undefined,
    'NaN',
  ]);
});

// In the last two rows one empty string is enough for the fee to count as told and read "0"; with
// both undefined it shows as missing.
test.each([
  ['1', '0.125', '1 USDT + 0.125%'],
  ['0', null, '0 USDT'],
  ['', '2', '2%'],
  [null, '', '0'],
  [undefined, undefined, '–'],
])('a fee of %j and %j per cent reads "%s"', (fixed, percent, text) => {
  expect(createFeesString(fixed, percent, 'USDT')).toBe(text);
});

const limits = { ticker: 'USDT', min: '10', max: '50.5' };
const codes = (accessCode: string, securityCode: string, repeatedSecurityCode: string) => ({
  accessCode,
  securityCode,
  repeatedSecurityCode,
});
const mail = (withAccessCode: boolean, accessCode: string) => ({
  email: 'ann@example.com',
  withAccessCode,
  accessCode,
});
/**
 * Passes with a blank exchange because the wallet is self-hosted; the table's last row switches
 * the wallet type, and the same blank is refused.
 */
const ann = {
  firstName: 'Ann',
  lastName: 'Lee',
  country: 'LT',
  exchange: ' ',
  walletType: 'selfHosted',
};

// The fields are compared in order. A short access code doesn't keep the repeated codes from being
// compared, so that row expects two issues.
test.each<[z.ZodType, object, string[]]>([
  [checkAmountSchema(limits), { amount: '50.50' }, []],
  [checkAmountSchema(limits), { amount: '50.50000001' }, ['amount']],
  [checkAmountSchema(limits), { amount: '9.99' }, ['amount']],
  [checkNewSecurityCodeSchema, codes('111111', '222222', '222222'), []],
  [
    checkNewSecurityCodeSchema,
    codes('11111', '222222', '222223'),
    ['accessCode', 'repeatedSecurityCode'],
  ],
  [checkNewSecurityCodeSchema, codes('111111', '111111', '111111'), ['securityCode']],
  [checkEmailSchema, mail(false, 'abc'), []],
  [checkEmailSchema, mail(true, '012345'), []],
  [checkEmailSchema, mail(true, '0x1234'), ['accessCode']],
  [checkEmailSchema, mail(true, '12345'), ['accessCode']],
  [checkRecipientSchema, ann, []],
  [
    checkRecipientSchema,
    { ...ann, firstName: ' ', walletType: 'exchange' },
    ['firstName', 'exchange'],
  ],
])('form %# is refused on the right fields', (schema, values, fields) => {
  // A form that passes has no error, which becomes an empty list here.
  expect(schema.safeParse(values).error?.issues.map(({ path }) => path[0]) ?? []).toEqual(fields);
});
