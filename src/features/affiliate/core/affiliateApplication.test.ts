/*
 * Checks which fields the last application form marks, how the answers become sales fields, and
 * how a typed phone number is split into country and number. Translation and region are mocked, so
 * the results depend on neither language nor environment.
 */
import { affiliateLeadFields, affiliateSchema } from './affiliateApplication';
import { phoneFieldValueUpdate } from './phoneFieldValue';

jest.mock('#/shared/localization/t', () => ({ t: (key: string) => key }));
// The inner function reads the flag when it is called, not when the mock is made, so a test can
// switch it. Jest lifts mocks above the imports and accepts an outer variable in the factory
// because its name starts with `mock`.
jest.mock('#/shared/env/utils/envRegion', () => ({
  envRegion: () => ({ auth: { affiliateAgreementIsExtended: mockIsExtended } }),
}));

let mockIsExtended = false;

/**
 * A complete answer that passes when the agreements are not extended; each row below changes just
 * what it tests.
 */
const SOCIAL = {
  address: 'a.example',
  avgReachPosts: '< 1,000',
  contentType: 'News',
  numOfSubscribers: '> 100,000',
  acceptWarning: true,
  terms: true,
};

// The second blank link in the fifth row stays unmarked, since the schema stops at the first one.
test.each([
  [{}, false, []],
  [{}, true, ['processingPersonalData']],
  [{ address: ' ' }, false, ['address']],
  [{ address: '', items: [{ link: 'b' }] }, false, []],
  [{ items: [{ link: 'b' }, { link: '' }, { link: '' }] }, false, ['items.1.link']],
  [{ contentType: '', terms: undefined }, false, ['contentType', 'terms']],
])('the last form with %j, extended agreements %s, marks %j', (change, isExtended, marked) => {
  mockIsExtended = isExtended;
  const { error } = affiliateSchema.safeParse({ ...SOCIAL, ...change });
  // The order of the paths counts too, as `toEqual` compares the arrays position by position.
  expect(error?.issues.map(({ path }) => path.join('.')) ?? []).toEqual(marked);
});

test('the number goes into the field of its messenger alone, and the main link comes last', () => {
  const fieldsOf = (messenger: string) =>
    affiliateLeadFields({
      person: { email: 'a@b.c', fullName: 'A', lastName: 'B', messenger, phone: '+1' },
      countries: { residenceCountryCode: 'LT', marketingCountryCodes: ['DE', 'FR'] },
      social: { ...SOCIAL, items: [{ link: 'b.example' }] },
    });
  expect(fieldsOf('WhatsApp')).toMatchObject({
    mobile: '+1',
    marketingCountry: 'DE, FR',
    socialMedia: 'b.example, a.example',
  });
  expect(fieldsOf('WhatsApp')).not.toHaveProperty('telegram');
  expect(fieldsOf('Telegram')).not.toHaveProperty('mobile');
});

// +1246 must win over the shorter +1, and a country without a prefix in the table falls back to
// CA.
test.each([
  ['+12465550', 'GB', { country: 'BB', phoneNumber: '5550' }],
  ['+1555', 'GB', { country: 'CA', phoneNumber: '555' }],
  ['999', 'GB', { country: 'CA', phoneNumber: '', raw: '999' }],
  ['', 'GB', { country: 'GB', prefix: '+44' }],
  ['', 'XX', { country: 'CA', prefix: '+1' }],
])('the number "%s" of somebody in %s', (raw, countryCode, value) => {
  const prefixes = { CA: '+1', US: '+1', BB: '+1246', GB: '+44' };
  expect(phoneFieldValueUpdate(raw, { countryCode }, prefixes)).toMatchObject(value);
});
