import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { EnvRegion } from './EnvRegion';
import type { EnvFirebaseProject, EnvGoogleSignIn, EnvServer } from './EnvServer';
import type { EnvServices } from './EnvServices';

/** The layout of the configuration that this code expects. */
export const ENV_CONFIG_VERSION = 55;

export const EnvConfigKind = { Multiple: 'multiple', Single: 'single' } as const;
export type EnvConfigKind = EnumValue<typeof EnvConfigKind>;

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
