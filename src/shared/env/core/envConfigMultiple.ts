import { objectValues } from '#/shared/other/core/objectValues';
import { ENV_CONFIG_VERSION, type EnvConfigMultiple } from './EnvConfig';
import { EnvRegionId } from './EnvRegion';
import { EnvFirebaseProject } from './EnvServer';
import { envRegionMake } from './envRegionMake';

/** For development: everything is served by the installation that the page came from. */
export function envConfigMultiple(origin: string): EnvConfigMultiple {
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
      appsflyer: { devKey: 'development', url: `${origin}/attribution` },
      remoteConfig: { url: `${origin}/remote-config` },
      push: { url: `${origin}/push` },
      recaptcha: { key: 'development', script: `${origin}/provider/recaptcha/enterprise.js` },
      geetest: { script: `${origin}/provider/geetest/gt.js` },
      googleSignIn: { url: `${origin}/provider/google` },
      googlePay: {
        gatewayMerchantId: 'korvex-development',
        sheetUrl: `${origin}/provider/wallet/sheet`,
      },
      risk: { key: 'development', script: `${origin}/provider/risk/risk.js` },
      testWallet: { url: `${origin}/provider/web3/wallet` },
      firebaseProjects: [EnvFirebaseProject.Staging, EnvFirebaseProject.Prod].map((id) => ({
        id,
        projectId: `korvex-${id}`,
        messagingSenderId: `${id}-sender`,
        storageBucket: `korvex-${id}`,
        apps: [{ bundleId: 'korvex.android', apiKey: 'development', appId: `${id}-android` }],
      })),
      zendesk: {
        url: `${origin}/provider/support/chat`,
        chatKey: 'development',
        chatVipKey: 'development-vip',
        talk: { digitalLine: 'development', url: `${origin}/provider/support/call` },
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
