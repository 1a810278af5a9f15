import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { EnvRegion } from './EnvRegion';
import type { EnvFirebaseProject, EnvGoogleSignIn, EnvServer } from './EnvServer';

/** The layout of the configuration that this code expects. */
export const ENV_CONFIG_VERSION = 55;

export const EnvConfigKind = { Multiple: 'multiple', Single: 'single' } as const;
export type EnvConfigKind = EnumValue<typeof EnvConfigKind>;

type EnvFirebaseProjectConfig = {
  id: EnvFirebaseProject;
  projectId: string;
  messagingSenderId: string;
  storageBucket: string;
  apps: readonly { bundleId: string; apiKey: string; appId: string }[];
};

/** Keys and addresses of outside services; what is absent stays off. */
export type EnvServices = {
  bundleId: string;
  posthog?: { key: string; url: string };
  appsflyer?: { devKey: string; url: string };
  /** Switches and texts that are set from afar. */
  remoteConfig?: { url: string };
  /** The stream of push messages. */
  push?: { url: string };
  /** Where reports of errors go. */
  errorReports?: { url: string };
  /** The page that checks documents and faces; the exchange's own when none is given. */
  identityCheck?: { url: string };
  recaptcha: { key: string };
  /** `sheetUrl` is a page that stands in for the phone's payment sheet. */
  googlePay: { gatewayMerchantId: string; sheetUrl?: string };
  riskToken?: string;
  /** A page that stands in for a Web3 wallet. */
  testWallet?: { url: string };
  firebaseProjects: readonly EnvFirebaseProjectConfig[];
  zendesk: {
    /** The page on which chats are held. */
    url?: string;
    chatKey: string;
    chatVipKey: string | null;
    /** `url` is the page on which calls to the line are held. */
    talk: { digitalLine: string; url?: string };
    transactionFields: Record<
      'amount' | 'createdAt' | 'currency' | 'id' | 'merchant' | 'parentId' | 'status' | 'type',
      string
    >;
    cardLimitFields: Record<'currency' | 'currentMax' | 'desiredMax' | 'period', string>;
  };
};

type EnvConfigCommon = { version: number; services: EnvServices };

/** A release: one region, one server. */
export type EnvConfigSingle = EnvConfigCommon & {
  kind: 'single';
  region: EnvRegion;
  data: EnvServer;
  applePayMerchant: string;
  googleSignIn?: EnvGoogleSignIn;
};

/** A development build: the developer settings choose the region and the server. */
export type EnvConfigMultiple = EnvConfigCommon & {
  kind: 'multiple';
  regions: readonly EnvRegion[];
  applePayMerchant: readonly string[];
  googleSignIn?: EnvGoogleSignIn | readonly (EnvGoogleSignIn & { id: EnvFirebaseProject })[];
};

export type EnvConfig = EnvConfigSingle | EnvConfigMultiple;
