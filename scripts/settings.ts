// Reads the settings that a build takes from its environment, and says which are wrong and how they
// should look: in the app, most of them would only show as a blank page.
import { createPublicKey } from 'node:crypto';
import type { EnvServices } from '#/shared/env/core/EnvConfig';
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { SERVICES_OFF } from '#/shared/env/core/envConfigSingle';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import { envServerMake } from '#/shared/env/core/envServerMake';

type Environment = Record<string, string | undefined>;

/** What is wrong with a value, as the end of "<NAME> …"; nothing if it is right. */
type Fault = string | undefined;

const SAMPLE = 'https://exchange.example';
const SERVICES: Record<keyof EnvServices, true> = {
  appsflyer: true,
  bundleId: true,
  errorReports: true,
  firebaseProjects: true,
  googlePay: true,
  identityCheck: true,
  posthog: true,
  push: true,
  recaptcha: true,
  remoteConfig: true,
  riskToken: true,
  testWallet: true,
  zendesk: true,
};
const LOOPBACK = new Set(['localhost', '127.0.0.1', '[::1]']);

function originFault(value: string): Fault {
  const rule = `must be an address such as ${SAMPLE}, with https:// and without a slash or a path at its end`;
  if (!URL.canParse(value)) return rule;
  const { hostname, origin, protocol } = new URL(value);
  const isSafe = protocol === 'https:' || (protocol === 'http:' && LOOPBACK.has(hostname));
  return isSafe && origin === value ? undefined : rule;
}

function pageFault(value: string): Fault {
  const isPage = URL.canParse(value) && new URL(value).protocol === 'https:';
  return isPage ? undefined : `must be an address such as ${SAMPLE}/news`;
}

const choice =
  (values: readonly string[]) =>
  (value: string): Fault =>
    values.includes(value) ? undefined : `must be one of ${values.join(', ')}`;

const pattern =
  (format: RegExp, sample: string) =>
  (value: string): Fault =>
    format.test(value) ? undefined : `must look like ${sample}`;

function recordRead(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return value?.constructor === Object ? (value as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

/** Addresses are joined with paths, so none may end in a slash. */
function addressFault(value: unknown, place: string): Fault {
  if (typeof value === 'string') {
    const isAddress = /^(https?|wss?):/.test(value);
    const isSound = URL.canParse(value) && !value.endsWith('/');
    return isAddress && !isSound
      ? `has an address that ends in a slash or is none: ${place}`
      : undefined;
  }
  if (typeof value !== 'object' || value === null) return undefined;
  return Object.entries(value)
    .map(([name, each]) => addressFault(each, `${place}.${name}`))
    .find(Boolean);
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The first field of a default that the record in its place lacks, by its path. */
function fieldMissing(usual: unknown, given: unknown, place: string): string | undefined {
  if (given === undefined) return place;
  if (!isRecord(usual) || !isRecord(given)) return undefined;
  return Object.entries(usual)
    .map(([name, each]) => fieldMissing(each, given[name], `${place}.${name}`))
    .find(Boolean);
}

/** For a record whose fields take the place of the defaults. */
const record =
  (names: string[], sample: string, defaults: object = {}) =>
  (text: string): Fault => {
    const given = recordRead(text);
    if (!given) return `must be JSON such as ${sample}`;
    for (const [name, value] of Object.entries(given)) {
      if (!names.includes(name)) {
        return `has no field "${name}"; there are ${names.join(', ')}`;
      }
      const usual: unknown = Reflect.get(defaults, name);
      if (usual && value !== null && typeof value !== typeof usual) {
        return `needs ${typeof usual === 'object' ? 'a record' : `a ${typeof usual}`} for "${name}", such as ${JSON.stringify(usual)}`;
      }
      const missing = fieldMissing(usual, value, name);
      if (missing) return `lacks ${missing}: a field takes the place of the whole default`;
      const fault = addressFault(value, name);
      if (fault) return fault;
    }
    return undefined;
  };

function googleFault(text: string): Fault {
  const { webClientId, iosClientId } = recordRead(text) ?? {};
  const isSound = typeof webClientId === 'string' && typeof iosClientId === 'string';
  return isSound ? undefined : 'must be JSON such as {"webClientId":"…","iosClientId":"…"}';
}

function updateKeyFault(text: string): Fault {
  const rule =
    'must be an RSA public key as a JSON Web Key, such as {"kty":"RSA","n":"…","e":"AQAB"}; `npm run update-key` makes one';
  const key = recordRead(text);
  // Of a private key everything would be published with the app.
  if (/PRIVATE KEY/.test(text) || ['d', 'k', 'p', 'q'].some((part) => key && part in key)) {
    return 'is a private key. Keep it to yourself, and give the public one, which `npm run update-key` prints';
  }
  try {
    const { asymmetricKeyType, asymmetricKeyDetails } = createPublicKey({
      key: key ?? {},
      format: 'jwk',
    });
    const isLong = (asymmetricKeyDetails?.modulusLength ?? 0) >= 2048;
    return asymmetricKeyType === 'rsa' && isLong ? undefined : rule;
  } catch {
    return rule;
  }
}

const server = envServerMake(SAMPLE);
const region = envRegionMake(EnvRegionId.Global, SAMPLE);

const SETTINGS: Record<string, (value: string) => Fault> = {
  APPLE_PAY_MERCHANT: pattern(/^merchant\.[\w.-]+$/, 'merchant.example.exchange'),
  BUILD_KIND: choice(['development', 'release']),
  CHANNEL_URL: pageFault,
  FIREBASE_PROJECT: pattern(/^[a-z][a-z0-9-]{3,29}$/, 'exchange-12ab3'),
  GOOGLE_SIGN_IN: googleFault,
  ORIGIN: originFault,
  REGION: choice(Object.values(EnvRegionId)),
  REGION_SETTINGS: record(Object.keys(region), '{"fiat":"USD"}', region),
  SERVER: record([...Object.keys(server), 'googleSignIn'], `{"frontend":"${SAMPLE}"}`, server),
  SERVICES: record(Object.keys(SERVICES), '{"recaptcha":{"key":"…"}}', SERVICES_OFF),
  UPDATE_KEY: updateKeyFault,
  WALLET_CONNECT_PROJECT_ID: pattern(/^[0-9a-f]{32}$/, '32 digits from 0 to f'),
};
const PREFIX = 'EXPO_PUBLIC_';

/** A sentence for each setting that is wrong. An empty one counts as absent, but for the kind. */
export function settingsFaults(environment: Environment): string[] {
  return Object.entries(environment).flatMap(([name, value = '']) => {
    if (!name.startsWith(PREFIX)) return [];
    const check = SETTINGS[name.slice(PREFIX.length)];
    if (!check) return `There is no setting ${name}.`;
    if (value === '' && name !== 'EXPO_PUBLIC_BUILD_KIND') return [];
    const fault = check(value);
    return fault ? `${name} ${fault}.` : [];
  });
}

if (require.main === module) {
  const faults = settingsFaults(process.env);
  console.error(faults.join('\n'));
  process.exit(faults.length > 0 ? 1 : 0);
}
