import { ENV_CONFIG_VERSION, type EnvConfigSingle } from './EnvConfig';
import { type EnvRegion, EnvRegionId } from './EnvRegion';
import type { EnvGoogleSignIn } from './EnvServer';
import { type EnvServicesGiven, envServicesMake } from './EnvServices';
import { envRegionMake } from './envRegionMake';
import { envServerRelease, settingParse } from './envServerDefault';

/**
 * For a release, configured when it is built. Every setting is optional: what isn't given follows
 * from the origin that serves the app, and an outside service without a key stays off.
 *
 * - EXPO_PUBLIC_ORIGIN: the exchange's origin, when another one serves the app
 * - EXPO_PUBLIC_REGION: an `EnvRegionId`
 * - EXPO_PUBLIC_REGION_SETTINGS, EXPO_PUBLIC_SERVER: JSON records of the fields that differ in
 *   `EnvRegion` and `EnvServer`
 * - EXPO_PUBLIC_SERVICES: the same for `EnvServices`, where each service keeps the fields that its
 *   record leaves out
 * - EXPO_PUBLIC_GOOGLE_SIGN_IN: JSON of an `EnvGoogleSignIn`
 * - EXPO_PUBLIC_APPLE_PAY_MERCHANT: a merchant identifier
 * - EXPO_PUBLIC_WALLET_CONNECT_PROJECT_ID: offers WalletConnect (read in `platform/wallet.ts`)
 */
export function envConfigSingle(pageOrigin: string): EnvConfigSingle {
  // The bundler writes the values in place of these full names.
  const origin = process.env.EXPO_PUBLIC_ORIGIN || pageOrigin;
  const region = (process.env.EXPO_PUBLIC_REGION || EnvRegionId.Global) as EnvRegionId;
  return {
    version: ENV_CONFIG_VERSION,
    kind: 'single',
    region: {
      ...envRegionMake(region, origin),
      ...settingParse<Partial<EnvRegion>>(process.env.EXPO_PUBLIC_REGION_SETTINGS),
    },
    data: envServerRelease(origin),
    applePayMerchant: process.env.EXPO_PUBLIC_APPLE_PAY_MERCHANT || 'merchant.korvex',
    googleSignIn: settingParse<EnvGoogleSignIn>(process.env.EXPO_PUBLIC_GOOGLE_SIGN_IN),
    services: envServicesMake(settingParse<EnvServicesGiven>(process.env.EXPO_PUBLIC_SERVICES)),
  };
}
