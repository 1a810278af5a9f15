/*
 * Gives access to the keys and addresses of outside services, read from the configuration at each
 * call. Most getters depend on the configuration alone, whereas the Firebase project follows the
 * server in force and the Apple Pay merchant can be overridden in the developer settings.
 */
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envServer } from './envServer';

const services = () => envConfig().services;

export const envBundleId = () => services().bundleId;
/** An empty `key`: analytics are off. */
export const envPosthog = () => services().posthog;
/** An empty `key`: attribution is off. */
export const envAppsflyer = () => services().appsflyer;
/** An empty `dsn`: errors are reported nowhere. */
export const envErrorReports = () => services().errorReports;
/** An empty `apiKey`: no value is set from afar, and there are no push messages. */
export const envFirebase = () => services().firebase;
export const envIdentityCheckUrl = () => services().identityCheck.url;
export const envRecaptcha = () => services().recaptcha;
export const envGeetest = () => services().geetest;
export const envGoogleSignIn = () => services().googleSignIn;
export const envAppleSignIn = () => services().appleSignIn;
export const envGooglePay = () => services().googlePay;
/**
 * The test wallet is optional, so callers must be ready for undefined.
 */
export const envTestWalletUrl = () => services().testWallet?.url;
export const envRiskToken = () => services().risk.key;
export const envRiskScript = () => services().risk.script;

export const envZendeskScript = () => services().zendesk.script;
export const envZendeskChatKey = () => services().zendesk.chatKey;
export const envZendeskChatVipKey = () => services().zendesk.chatVipKey;
export const envZendeskTransactionFields = () => services().zendesk.transactionFields;
export const envZendeskCardLimitFields = () => services().zendesk.cardLimitFields;
export const envZendeskTalkConfig = () => services().zendesk.talk;

/**
 * Comes from the server, not from the services, so choosing another server in the developer
 * settings can change the project too.
 */
export const envFirebaseProject = () => envServer().firebase;
/**
 * Undefined when no configured project has this id; unlike the sign-in client, there is no
 * fallback to the first one.
 */
export const envFirebaseProjectConfig = (project: EnvFirebaseProject) =>
  services().firebaseProjects.find(({ id }) => id === project);

/**
 * A single configuration names one merchant and ignores the override. Otherwise the configuration
 * holds a list: an override of "other" gives "other", no override gives the first entry, and an
 * empty list gives undefined.
 */
export function envApplePayMerchant(): string | undefined {
  const config = envConfig();
  if (config.kind === 'single') return config.applePayMerchant;
  return devSettingsStore.getState().applePayMerchantOverride ?? config.applePayMerchant[0];
}
