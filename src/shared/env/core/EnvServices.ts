import type { EnvFirebaseProject } from './EnvServer';

type EnvFirebaseProjectConfig = {
  id: EnvFirebaseProject;
  projectId: string;
  messagingSenderId: string;
  storageBucket: string;
  apps: readonly { bundleId: string; apiKey: string; appId: string }[];
};

/**
 * Keys and addresses of the outside services. One without its key is off: it loads nothing. What pages
 * must be allowed for it stands in `scripts/build/policyWrite.ts`.
 */
export type EnvServices = {
  bundleId: string;
  /** Product events and feature flags. */
  posthog: { key: string; url: string };
  /** Tells which campaign brought a user. */
  appsflyer: { key: string; script: string };
  /** Push messages, and switches and texts that are set from afar. */
  firebase: {
    apiKey: string;
    appId: string;
    messagingSenderId: string;
    projectId: string;
    /** The public key of its web push certificate; without it there are no messages. */
    vapidKey: string;
    installations: string;
    remoteConfig: string;
    /** A script that stands in for the servers of the browser's maker. */
    pushStandIn?: string;
  };
  /** A Sentry project, as `https://<key>@<host>/<project>`. */
  errorReports: { dsn: string };
  /** Checks documents and faces. Its keys come from the exchange, and so does an address left empty. */
  identityCheck: { url: string };
  /** Scores users without asking them anything. */
  recaptcha: { key: string; script: string };
  /** Asks whom the exchange doesn't trust. Its key comes from the exchange; without `script` it is off. */
  geetest: { script: string | null };
  /** The page on which an account is chosen; its keys are in `EnvGoogleSignIn`. */
  googleSignIn: { url: string };
  /** The same at Apple, where `key` is a service's identifier. */
  appleSignIn: { key: string; url: string };
  googlePay: {
    /** The exchange's name at its card acquirer. */
    gatewayMerchantId: string;
    /** Its name at Google, which must know the app's address, too. */
    merchantId: string;
    environment: 'PRODUCTION' | 'TEST';
    /** A script that stands in for the browser's wallet. */
    standIn?: string;
  };
  /** Introduces the device to the fraud check of card payments. */
  risk: { key: string; script: string };
  /** A page that stands in for a Web3 wallet. */
  testWallet?: { url: string };
  firebaseProjects: readonly EnvFirebaseProjectConfig[];
  zendesk: {
    /** The Web Widget. */
    script: string;
    /** Channels of the web; the second one is for users with a manager of their own. */
    chatKey: string;
    chatVipKey: string | null;
    /** Calls also need `chatKey`. */
    talk: { digitalLine: string };
    transactionFields: Record<
      'amount' | 'createdAt' | 'currency' | 'id' | 'merchant' | 'parentId' | 'status' | 'type',
      string
    >;
    cardLimitFields: Record<'currency' | 'currentMax' | 'desiredMax' | 'period', string>;
  };
};

/** All services at their makers' addresses, without a key. */
export const SERVICES_OFF: EnvServices = {
  bundleId: 'korvex.android',
  posthog: { key: '', url: 'https://us.i.posthog.com' },
  errorReports: { dsn: '' },
  appsflyer: { key: '', script: 'https://websdk.appsflyersdk.com' },
  firebase: {
    apiKey: '',
    appId: '',
    messagingSenderId: '',
    projectId: '',
    vapidKey: '',
    installations: 'https://firebaseinstallations.googleapis.com/v1',
    remoteConfig: 'https://firebaseremoteconfig.googleapis.com/v1',
  },
  identityCheck: { url: '' },
  recaptcha: { key: '', script: 'https://www.google.com/recaptcha/enterprise.js' },
  geetest: { script: 'https://static.geetest.com/static/js/gt.0.5.2.js' },
  googleSignIn: { url: 'https://accounts.google.com/o/oauth2/v2/auth' },
  appleSignIn: { key: '', url: 'https://appleid.apple.com/auth/authorize' },
  risk: { key: '', script: 'https://risk.checkout.com/cdn/risk/2/risk.js' },
  googlePay: { gatewayMerchantId: '', merchantId: '', environment: 'PRODUCTION' },
  firebaseProjects: [],
  zendesk: {
    script: 'https://static.zdassets.com/ekr/snippet.js',
    chatKey: '',
    chatVipKey: null,
    talk: { digitalLine: '' },
    transactionFields: {
      amount: '',
      createdAt: '',
      currency: '',
      id: '',
      merchant: '',
      parentId: '',
      status: '',
      type: '',
    },
    cardLimitFields: { currency: '', currentMax: '', desiredMax: '', period: '' },
  },
};

/** What a build is given of the services: each record holds the fields that differ. */
export type EnvServicesGiven = {
  [Name in keyof EnvServices]?: EnvServices[Name] extends string | readonly unknown[]
    ? EnvServices[Name]
    : Partial<EnvServices[Name]>;
};

export function envServicesMake(given: EnvServicesGiven = {}): EnvServices {
  const whole = Object.entries(given).map(([name, value]) => {
    const usual: unknown = SERVICES_OFF[name as keyof EnvServices];
    return [name, value?.constructor === Object ? Object.assign({}, usual, value) : value];
  });
  return { ...SERVICES_OFF, ...Object.fromEntries(whole) };
}
