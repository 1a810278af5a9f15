/*
 * Runs the two makers one after the other, as a registration does, and compares the body that
 * comes out. The table covers how attribution, the referral feature and the language change it; a
 * separate test covers the environment's switches. E-mail and password are checked by length only.
 */
import nacl from 'tweetnacl';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import { envAuth } from '#/shared/env/utils/envRegion';
import { base64Encode } from '#/shared/other/core/base64';
import { registrationBodyMake } from './registrationBodyMake';
import { registrationInputMake } from './registrationInputMake';

/**
 * Only the public half of the pair is kept, so the tests can't open what was sealed.
 */
const publicKey = base64Encode(nacl.box.keyPair().publicKey);
const values = {
  country: { alpha3code: 'PRT' } as never,
  email: 'ana@example.com',
  enableShareAffiliate: false,
  password: 'Abcdefgh',
  referralCode: 'CODE',
  terms: true,
};
const affiliate = { code: 'CODE', kind: AuthAttributionKind.Affiliate, affiliateProgram: {} };
const on = { referral: 'enabled' };

type Changes = { values?: object; attribution?: object; features?: object; language?: string };

/**
 * The case's own values are merged into the common ones, while each other change replaces a whole
 * circumstance. The captcha's answer joins in between the two makers.
 */
function bodyOf({ values: own, ...circumstances }: Changes) {
  const input = registrationInputMake({ ...values, ...own }, {
    attribution: undefined,
    features: on,
    language: 'en',
    ...circumstances,
  } as never);
  return registrationBodyMake({ ...input, captcha: { answer: 7 } }, publicKey);
}

it.each<[string, Changes, object]>([
  ['an invitation of another user', {}, { referralCode: 'CODE' }],
  [
    'an affiliate’s code in place of a referral’s',
    { attribution: affiliate },
    { affiliateCode: 'CODE', affiliateIsAnonymous: true, referralCode: undefined },
  ],
  [
    'neither code once the affiliate was declined',
    { attribution: affiliate, values: { referralCode: '' } },
    { referralCode: undefined },
  ],
  [
    'no invitation where there are none',
    { features: { referral: 'hidden' } },
    { referralCode: undefined },
  ],
  [
    'the exchange’s name of the language',
    { language: 'uk' },
    { locale: 'ua', referralCode: 'CODE' },
  ],
])('sends %s', (_name, changes, expected) => {
  // The trip through JSON drops keys that are undefined, as sending would. An expected
  // `referralCode: undefined` therefore means that the body has no such key.
  const { email, password, ...body } = bodyOf(changes);
  expect(JSON.parse(JSON.stringify(body))).toEqual(
    JSON.parse(
      JSON.stringify({
        acceptWarning: true,
        answer: 7,
        code_mode: true,
        commercialEmails: false,
        country: 'PRT',
        locale: 'en',
        terms: true,
        ...expected,
      }),
    ),
  );
  // Sealed: an ephemeral key, a tag and the text.
  expect(atob(email)).toHaveLength('ana@example.com'.length + 48);
  // `atob` gives one character for each byte, so the eight letters of the password come to 56.
  expect(atob(password)).toHaveLength('Abcdefgh'.length + 48);
});

it('follows the region’s rules', () => {
  // With commercial messages switched off the consent turns to true although the values hold none,
  // and the country is dropped although they hold 'PRT'.
  jest.replaceProperty(envAuth(), 'isCountrySelectEnabled', false);
  jest.replaceProperty(envAuth(), 'isCommercialMessagesEnabled', false);
  expect(bodyOf({})).toMatchObject({ commercialEmails: true, country: undefined });
  jest.restoreAllMocks();
});
