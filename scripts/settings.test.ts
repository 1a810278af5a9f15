/** @jest-environment node */
import { generateKeyPairSync } from 'node:crypto';
import { settingsFaults } from './settings';

/**
 * 2048 bits is the shortest length that the check of the update key lets pass.
 */
const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
/**
 * A sound public key of the wrong kind: it can be read, and fails only because it isn't RSA.
 */
const elliptic = generateKeyPairSync('ec', { namedCurve: 'P-256' }).publicKey;
/**
 * For a private key the export also holds fields such as `d` and `p`, by which the check knows it.
 * The cast-free use with `privateKey` works as both are key objects.
 */
const jwk = (key: typeof publicKey) => JSON.stringify(key.export({ format: 'jwk' }));

// Among these are the exceptions: `PATH` lacks the prefix and is passed over, the empty region
// counts as absent, `chat` is one of the fields that may be null, and the services name only some
// of their fields, since the rest is joined from the sample.
test('right settings pass, and those that are left empty', () => {
  const settings = {
    PATH: '/bin',
    EXPO_PUBLIC_APPLE_PAY_MERCHANT: 'merchant.example',
    EXPO_PUBLIC_BUILD_KIND: 'release',
    EXPO_PUBLIC_CHANNEL_URL: 'https://news.example/',
    EXPO_PUBLIC_GOOGLE_SIGN_IN: '{"webClientId":"a"}',
    EXPO_PUBLIC_ORIGIN: 'https://exchange.example:8443',
    EXPO_PUBLIC_REGION: '',
    EXPO_PUBLIC_REGION_SETTINGS: '{"dataProtectionEmail":"privacy@exchange.example"}',
    EXPO_PUBLIC_SERVER: '{"chat":null,"socketTrade":"wss://trade.exchange.example"}',
    EXPO_PUBLIC_SERVICES: '{"recaptcha":{"key":"a"},"firebase":{"apiKey":"b"}}',
    EXPO_PUBLIC_UPDATE_KEY: jwk(publicKey),
    EXPO_PUBLIC_WALLET_CONNECT_PROJECT_ID: '0123456789abcdef0123456789abcdef',
  };
  expect(settingsFaults(settings)).toEqual([]);
});

// Each row has the name without its prefix, a wrong value, and words that the message must
// contain. Rows that look alike fail at different steps: `"frontend":null` has the wrong type,
// while `"frontend":""` is a string and fails only as an address. `[]` is valid JSON but no
// record, and `{"talk":{}}` replaces the whole inner record, so its field is missing.
test.each([
  ['BUILD_KIND', 'Release', 'one of development, release'],
  ['CHANNEL_URL', 'news.example', 'https://'],
  ['GOOGLE_SIGN_IN', '{"iosClientId":"a"}', 'webClientId'],
  ['ORIGIN', 'https://exchange.example/', 'without a slash'],
  ['ORIGIN', 'exchange.example', 'https://'],
  ['ORIGIN', 'http://exchange.example', 'https://'],
  ['REGION', 'EU', 'eu'],
  ['REGION_SETTINGS', '{"currency":"USD"}', 'no field "currency"'],
  ['REGION_SETTINGS', '{"fiat":null}', '"EUR"'],
  ['REGION_SETTINGS', '{"liteMode":"lite"}', 'liteOnly'],
  ['REGION_SETTINGS', '{"convertPopularCurrencies":"BTC"}', 'a list'],
  ['SERVER', '{"backend":"https://exchange.example/"}', 'slash'],
  ['SERVER', '{"keyedServices":["https://exchange.example/"]}', 'a list'],
  ['SERVER', '{"salesLead":"https://exchange.example"}', 'a record'],
  ['SERVER', '{"frontend":"exchange.example"}', 'an address'],
  ['SERVER', '{"frontend":""}', 'an address'],
  ['SERVER', '{"frontend":null}', 'a string'],
  ['SERVER', '{"backend":"http://exchange.example"}', 'https://'],
  ['SERVER', '{"socketTrade":"https://exchange.example"}', 'wss://'],
  ['SERVICES', "{'recaptcha':{}}", 'must be JSON'],
  ['SERVICES', '{"recaptcha":{"kye":"a"}}', 'no field "recaptcha.kye"'],
  ['SERVICES', '{"recaptcha":{"key":"a","script":"google.com"}}', 'an address'],
  ['SERVICES', '{"zendesk":{"talk":{}}}', 'lacks zendesk.talk.digitalLine'],
  ['SERVICES', '[]', 'must be JSON'],
  ['UPDATE_KEY', jwk(privateKey), 'is a private key'],
  ['UPDATE_KEY', String(privateKey.export({ format: 'pem', type: 'pkcs8' })), 'is a private key'],
  ['UPDATE_KEY', jwk(elliptic), 'RSA'],
  ['WALLET_CONNECT_PROJECT_ID', 'korvex', '32 digits'],
  ['REGOIN', 'eu', 'no setting'],
])('a wrong %s is named (%#)', (name, value, words) => {
  // One setting gives at most one sentence, so the first is all there is.
  const [fault] = settingsFaults({ [`EXPO_PUBLIC_${name}`]: value });
  expect(fault).toContain(`EXPO_PUBLIC_${name}`);
  expect(fault).toContain(words);
});
