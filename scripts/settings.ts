// Reads the settings that a build takes from its environment, and says which are wrong and how they
// should look: in the app, most of them would only show as a blank page.
import { createPublicKey } from 'node:crypto';
import {
  EnvRegionId,
  EnvRegionLiteMode,
  EnvRegionPlatformTransfer,
} from '#/shared/env/core/EnvRegion';
import { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { type EnvServices, SERVICES_OFF } from '#/shared/env/core/EnvServices';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import { envServerMake } from '#/shared/env/core/envServerMake';

type Environment = Record<string, string | undefined>;

/** What is wrong with a value, as the end of "<NAME> …"; nothing if it is right. */
type Fault = string | undefined;

/**
 * Stands in the messages, and is also what the sample region and server are made from, against
 * which given fields are compared.
 */
const SAMPLE = 'https://exchange.example';
/**
 * `URL` keeps the brackets around an IPv6 host, so they belong to the entry.
 */
const LOOPBACK = new Set(['localhost', '127.0.0.1', '[::1]']);

/** Others may read and change what goes over a connection without encryption. */
function isSafe({ hostname, protocol }: URL): boolean {
  return /^(https|wss):$/.test(protocol) || LOOPBACK.has(hostname);
}

function originFault(value: string): Fault {
  const isOrigin = /^https?:/.test(value) && URL.canParse(value) && new URL(value).origin === value;
  return isOrigin && isSafe(new URL(value))
    ? undefined
    : `must be an address such as ${SAMPLE}, with https:// and without a slash or a path at its end`;
}

function pageFault(value: string): Fault {
  // Unlike an origin, a page may have a path and a closing slash, but it needs https even on this
  // computer.
  const isPage = URL.canParse(value) && new URL(value).protocol === 'https:';
  return isPage ? undefined : `must be an address such as ${SAMPLE}/news`;
}

const choice =
  (values: readonly string[]) =>
  (value: string): Fault =>
    values.includes(value) ? undefined : `must be one of ${values.join(', ')}`;

/**
 * The sample is only for the message and isn't tested. A format must not have the `g` flag, with
 * which `test` would go on from where its last match ended.
 */
const pattern =
  (format: RegExp, sample: string) =>
  (value: string): Fault =>
    format.test(value) ? undefined : `must look like ${sample}`;

function recordRead(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    // JSON may also hold a list, a number or null; comparing the constructor leaves only plain
    // records.
    return value?.constructor === Object ? (value as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Fields that may be switched off. */
const NULLABLE = new Set([
  'chat',
  'codePush.key',
  'discovery',
  'geetest.script',
  'notifications.marketingTopic',
  'zendesk.chatVipKey',
]);

/**
 * The keys are places as `fieldFault` builds them: the name of the field, with the names of the
 * records around it in front.
 */
const CHOICES: Record<string, readonly string[]> = {
  'auth.authUserAgreementRegion': Object.values(EnvRegionId),
  firebase: Object.values(EnvFirebaseProject),
  'googlePay.environment': ['PRODUCTION', 'TEST'],
  id: Object.values(EnvRegionId),
  liteMode: Object.values(EnvRegionLiteMode),
  platformTransfer: Object.values(EnvRegionPlatformTransfer),
};

/**
 * The group holds `http` or `ws` without the `s`, so encryption plays no part in the kind;
 * `isSafe` decides on that.
 */
const ADDRESS = /^(http|ws)s?:\/\//;

/** Whether an address is of the same kind as the sample. It is joined with paths, so it ends in no slash. */
function isLikeAddress(sample: string, value: string): boolean {
  const kind = ADDRESS.exec(sample)![1];
  return (
    ADDRESS.exec(value)?.[1] === kind &&
    !/\s|\/$/.test(value) &&
    URL.canParse(value) &&
    isSafe(new URL(value))
  );
}

/** Compares a field with a sound one. */
function fieldFault(sample: unknown, value: unknown, place: string): Fault {
  // JSON knows no `undefined`, so this is a field that the sample has and the given record lacks.
  if (value === undefined) return `lacks ${place}: a field takes the place of the whole default`;
  // Must come before the comparison of types, which would refuse null.
  if (value === null && NULLABLE.has(place)) return undefined;
  const needs = (what: string) =>
    `needs ${what} for "${place}", such as ${JSON.stringify(sample)}, not ${JSON.stringify(value)}`;
  // `firebase` is the name of a choice among the server's fields but of a record among the
  // services, so the sample decides which of the two is meant.
  if (CHOICES[place] && !isRecord(sample)) {
    const isKnown = CHOICES[place].some((each) => each === value);
    return isKnown ? undefined : needs(`one of ${CHOICES[place].join(', ')}`);
  }
  if (Array.isArray(sample)) {
    // The first entry is the model for all. If the sample list is empty there is no model, and
    // entries of any type pass.
    const [first] = sample;
    const isAlike = (each: unknown) =>
      ADDRESS.test(first)
        ? isLikeAddress(first, `${each}`)
        : !first || typeof each === typeof first;
    return Array.isArray(value) && value.every(isAlike) ? undefined : needs('a list');
  }
  if (isRecord(sample)) {
    // Below, the names of both sides are walked, and the sample's value wins where both have one.
    // A field that only the given record has is compared with itself, so an address there must
    // still be sound. The first fault ends up in the message.
    if (!isRecord(value)) return needs('a record');
    // An address is checked as well where the sample has none.
    return Object.entries({ ...value, ...sample })
      .map(([name, each]) => fieldFault(each, value[name], `${place}.${name}`))
      .find(Boolean);
  }
  // A sample of null tells no type, so a string is expected in its place.
  if (typeof value !== typeof (sample ?? '')) return needs(`a ${typeof (sample ?? '')}`);
  // An empty sample says nothing about the form, and numbers and booleans are done once their type
  // is right.
  if (!sample || typeof sample !== 'string' || typeof value !== 'string') return undefined;
  if (ADDRESS.test(sample)) {
    return isLikeAddress(sample, value)
      ? undefined
      : needs('an address without a slash at its end');
  }
  return value.trim() ? undefined : needs('a text');
}

/**
 * `place` must end in a dot if it is given, as it is put straight before the name. Only the first
 * unknown name is told.
 */
function namesFault(samples: object, given: object, place = ''): Fault {
  const unknown = Object.keys(given).find((name) => !(name in samples));
  return (
    unknown && `has no field "${place}${unknown}"; there are ${Object.keys(samples).join(', ')}`
  );
}

/** For a record whose fields take the place of the defaults; with `isJoined` also those of its records. */
const record =
  (samples: object, example: string, isJoined = false) =>
  (text: string): Fault => {
    const given = recordRead(text);
    if (!given) return `must be JSON such as ${example}`;
    const faultOf = ([name, value]: [string, unknown]): Fault => {
      // The names were checked before this is called, so each has its entry in the samples.
      const sample: unknown = Reflect.get(samples, name);
      if (!isJoined || !isRecord(sample) || !isRecord(value))
        return fieldFault(sample, value, name);
      // A misspelt key would leave its service off.
      const fault = namesFault(sample, value, `${name}.`);
      // The joining goes one level deep: `{"recaptcha":{"key":"a"}}` gets its other fields from
      // the sample, but a record inside a service takes the place of the whole inner one and must
      // be complete.
      return fault ?? fieldFault(sample, { ...sample, ...value }, name);
    };
    // Unknown names come first, as there is no sample to compare their values with.
    return namesFault(samples, given) ?? Object.entries(given).map(faultOf).find(Boolean);
  };

function googleFault(text: string): Fault {
  // Text that isn't a record ends as a missing `webClientId`, so one message serves both. Further
  // fields are let pass.
  const { webClientId } = recordRead(text) ?? {};
  const isSound = webClientId && typeof webClientId === 'string';
  return isSound ? undefined : 'must be JSON such as {"webClientId":"…"}';
}

function updateKeyFault(text: string): Fault {
  const rule =
    'must be an RSA public key as a JSON Web Key, such as {"kty":"RSA","n":"…","e":"AQAB"}; `npm run update-key` makes one';
  // Nothing for a key in PEM form, which isn't JSON; the search for its heading below works on the
  // text itself for that reason.
  const key = recordRead(text);
  // Of a private key everything would be published with the app.
  if (/PRIVATE KEY/.test(text) || ['d', 'k', 'p', 'q'].some((part) => key && part in key)) {
    return 'is a private key. Keep it to yourself, and give the public one, which `npm run update-key` prints';
  }
  try {
    // Throws on whatever isn't a readable key, the empty record included, and the `catch` turns
    // that into the rule.
    const { asymmetricKeyType, asymmetricKeyDetails } = createPublicKey({
      key: key ?? {},
      format: 'jwk',
    });
    // The length is in bits. An elliptic key has no modulus and counts as 0.
    const isLong = (asymmetricKeyDetails?.modulusLength ?? 0) >= 2048;
    return asymmetricKeyType === 'rsa' && isLong ? undefined : rule;
  } catch {
    return rule;
  }
}

/**
 * Any text that isn't empty would do: with an empty sample `fieldFault` would let a blank key
 * pass.
 */
const KEY = '1a2b3c';
const GOOGLE_SIGN_IN = { webClientId: KEY };
/**
 * The switched-off services give the names and types of the fields. The values filled in here make
 * the check stricter, since a filled sample also asks for a text that isn't blank, or for an
 * address where it is one.
 */
const SERVICES: Required<EnvServices> = {
  ...SERVICES_OFF,
  appsflyer: { ...SERVICES_OFF.appsflyer, key: KEY },
  errorReports: { dsn: 'https://1a2b3c@sentry.example/1' },
  identityCheck: { url: SAMPLE },
  posthog: { key: KEY, url: SAMPLE },
  firebase: { ...SERVICES_OFF.firebase, apiKey: KEY },
  recaptcha: { ...SERVICES_OFF.recaptcha, key: KEY },
  appleSignIn: { ...SERVICES_OFF.appleSignIn, key: KEY },
  risk: { ...SERVICES_OFF.risk, key: KEY },
  testWallet: { url: SAMPLE },
};

/**
 * Each check gets the raw text and returns the end of a sentence that begins with the name. The
 * names stand without the prefix. A setting that isn't listed here is reported as unknown, so a
 * new one needs its entry.
 */
const SETTINGS: Record<string, (value: string) => Fault> = {
  APPLE_PAY_MERCHANT: pattern(/^merchant\.[\w.-]+$/, 'merchant.example.exchange'),
  BUILD_KIND: choice(['development', 'release']),
  CHANNEL_URL: pageFault,
  GOOGLE_SIGN_IN: googleFault,
  ORIGIN: originFault,
  REGION: choice(Object.values(EnvRegionId)),
  REGION_SETTINGS: record(envRegionMake(EnvRegionId.Global, SAMPLE), '{"fiat":"USD"}'),
  SERVER: record(
    { ...envServerMake(SAMPLE), googleSignIn: GOOGLE_SIGN_IN, keyedServices: [SAMPLE] },
    `{"frontend":"${SAMPLE}"}`,
  ),
  SERVICES: record(SERVICES, '{"recaptcha":{"key":"…"}}', true),
  UPDATE_KEY: updateKeyFault,
  WALLET_CONNECT_PROJECT_ID: pattern(/^[0-9a-f]{32}$/, '32 digits from 0 to f'),
};
/**
 * Expo puts variables with this prefix into the app's code, where whoever has the app can read
 * them.
 */
const PREFIX = 'EXPO_PUBLIC_';

/** A sentence for each setting that is wrong. An empty one counts as absent, but for the kind. */
export function settingsFaults(environment: Environment): string[] {
  return Object.entries(environment).flatMap(([name, value = '']) => {
    if (!name.startsWith(PREFIX)) return [];
    const check = SETTINGS[name.slice(PREFIX.length)];
    // Comes before the test for an empty value, so a misspelt name is told even if it is empty.
    if (!check) return `There is no setting ${name}: take it out of this shell's environment.`;
    // An empty kind goes on to its check and fails there, as it is neither of the two. One that is
    // absent altogether isn't noticed, since only the entries that exist are walked.
    if (value === '' && name !== 'EXPO_PUBLIC_BUILD_KIND') return [];
    const fault = check(value);
    return fault ? `${name} ${fault}.` : [];
  });
}

// The tests import this module and must not end with it; only a direct start checks the real
// environment and sets the exit code.
if (require.main === module) {
  const faults = settingsFaults(process.env);
  console.error(faults.join('\n'));
  process.exit(faults.length > 0 ? 1 : 0);
}
