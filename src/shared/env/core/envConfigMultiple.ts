/*
 * Builds the development configuration from one origin, which goes into the regions and into the
 * address of each service. It reads no environment settings and, unlike the release variant,
 * doesn't start from `SERVICES_OFF`, so a required field added to `EnvServices` must be filled in
 * here as well. The keys are non-empty texts because a service without its key counts as off.
 * `envConfigRaw.ts` calls it once for builds that aren't releases.
 */
import { objectValues } from '#/shared/other/core/objectValues';
import { ENV_CONFIG_VERSION, type EnvConfigMultiple } from './EnvConfig';
import { EnvRegionId } from './EnvRegion';
import { EnvFirebaseProject } from './EnvServer';
import { envRegionMake } from './envRegionMake';

/** For development: everything is served by the installation that the page came from. */
export function envConfigMultiple(origin: string): EnvConfigMultiple {
  // The origin must come without a slash at the end, since paths such as `/analytics` are appended
  // to it. Global is put first and filtered out of the rest, so it appears once. For `dsn`,
  // `replace` changes only the first `//`, which puts the key between the scheme and the host.
  // Project names follow from the ids: `prod` gives `korvex-prod`, the same text as
  // `firebase.projectId`.
  return {
    version: ENV_CONFIG_VERSION,
    kind: 'multiple',
    regions: [
      EnvRegionId.Global,
      ...objectValues(EnvRegionId).filter((id) => id !== EnvRegionId.Global),
    ].map((id) => envRegionMake(id, origin)),
    applePayMerchant: ['merchant.korvex.staging', 'merchant.korvex'],
    googleSignIn: [
      { id: EnvFirebaseProject.Staging, webClientId: 'web-staging', iosClientId: 'ios-staging' },
      { id: EnvFirebaseProject.Prod, webClientId: 'web-prod', iosClientId: 'ios-prod' },
    ],
    services: {
      bundleId: 'korvex.android',
      posthog: { key: 'development', url: `${origin}/analytics` },
      errorReports: { dsn: `${origin.replace('//', '//development@')}/error-reports/1` },
      identityCheck: { url: origin },
      appsflyer: { key: 'development', script: `${origin}/provider/appsflyer/websdk.js` },
      firebase: {
        apiKey: 'development',
        appId: '1:1:web:1',
        messagingSenderId: '1',
        projectId: 'korvex-prod',
        vapidKey: 'development',
        installations: `${origin}/provider/firebase/installations/v1`,
        remoteConfig: `${origin}/provider/firebase/config/v1`,
        pushStandIn: `${origin}/provider/firebase/push.js`,
      },
      recaptcha: { key: 'development', script: `${origin}/provider/recaptcha/enterprise.js` },
      geetest: { script: `${origin}/provider/geetest/gt.js` },
      googleSignIn: { url: `${origin}/provider/google` },
      appleSignIn: { key: 'development', url: `${origin}/provider/apple` },
      googlePay: {
        gatewayMerchantId: 'korvex-development',
        merchantId: 'development',
        environment: 'TEST',
        standIn: `${origin}/provider/wallet/paymentRequest.js`,
      },
      risk: { key: 'development', script: `${origin}/provider/risk/risk.js` },
      testWallet: { url: `${origin}/provider/web3/wallet` },
      firebaseProjects: [EnvFirebaseProject.Staging, EnvFirebaseProject.Prod].map((id) => ({
        id,
        projectId: `korvex-${id}`,
        messagingSenderId: `${id}-sender`,
        storageBucket: `korvex-${id}`,
        apps: [{ bundleId: 'korvex.android', apiKey: 'development', appId: '1:1:web:1' }],
      })),
      zendesk: {
        script: `${origin}/provider/support/snippet.js`,
        chatKey: 'development',
        chatVipKey: 'development-vip',
        talk: { digitalLine: 'development' },
        transactionFields: {
          amount: 'amount',
          createdAt: 'createdAt',
          currency: 'currency',
          id: 'id',
          merchant: 'merchant',
          parentId: 'parentId',
          status: 'status',
          type: 'type',
        },
        cardLimitFields: {
          currency: 'currency',
          currentMax: 'currentMax',
          desiredMax: 'desiredMax',
          period: 'period',
        },
      },
    },
  };
}
