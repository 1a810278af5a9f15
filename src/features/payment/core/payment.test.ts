/*
 * Pins down two functions: when a bank check counts as over, and how the token and the billing
 * address are taken out of a Google Pay answer.
 */
import { depositGooglePayResultFromData } from './googlePay';
import { bankPageIsLeft } from './payment';

const SITE = 'https://korvex.test';

// The second row has the site's address only in its query and the third only as the start of a
// longer host, so comparing texts instead of parsed origins would take both for arrivals.
it.each([
  ['https://bank.test/3ds', 'https://korvex.test/done', true],
  ['https://bank.test/3ds', 'https://bank.test/otp?return=https://korvex.test/done', false],
  ['https://bank.test/3ds', 'https://korvex.test.evil.test/', false],
  ['https://korvex.test/bank/1', 'https://korvex.test/bank/1', false],
  ['https://korvex.test/bank/1', 'https://korvex.test/done', true],
  ['https://bank.test/3ds', 'about:blank', false],
])('a check that began at %s and is at %s is over: %s', (action, url, isLeft) => {
  expect(bankPageIsLeft(url, action, SITE)).toBe(isLeft);
});

it('reads the wallet’s answer, with a billing address only where it has one', () => {
  const token = { signature: 's', protocolVersion: 'ECv2', signedMessage: 'm' };
  const read = (info: object) =>
    depositGooglePayResultFromData({
      paymentMethodData: { tokenizationData: { token: JSON.stringify(token) }, info },
    });
  // `toStrictEqual` also fails on a `billingAddress` key that is there but undefined, which
  // `toEqual` would let through.
  expect(read({})).toStrictEqual(token);
  expect(read({ billingAddress: { locality: 'Vilnius', address1: 'Pylimo 21' } })).toEqual({
    ...token,
    billingAddress: { city: 'Vilnius', street: 'Pylimo 21' },
  });
});
