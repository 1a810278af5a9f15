// What the app does all the time, but not yet for its first screen, and what features do at the end of
// a session. The file follows the first screen, so the hooks may import what they need; a screen or a
// modal they still open through `import()`.

import { useEffect } from 'react';
import { useAppIconGlobalHook } from '#/features/account/core/useAppIconGlobalHook';
import { affiliateNotifySessionEnd } from '#/features/affiliate/core/affiliateNotifySessionEnd';
import { useAuthGlobalHook } from '#/features/auth/core/useAuthGlobalHook';
import { useBoostGlobalHook } from '#/features/boost/core/useBoostGlobalHook';
import { cryptoCardNotifySessionEnd } from '#/features/cryptoCard/core/cryptoCardNotifySessionEnd';
import { useDevGlobalHook } from '#/features/dev/core/useDevGlobalHook';
import { highlightsNotifySessionEnd } from '#/features/highlights/core/highlightsNotifySessionEnd';
import { homeNotifySessionEnd } from '#/features/home/core/homeNotifySessionEnd';
import {
  HOME_UPDATE_EVENTS,
  homeCaptureKycStatusBy,
} from '#/features/home/utils/analytics/homeCapture';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { kycCaptureStatus } from '#/features/kyc/core/kycTier';
import { useQuickTransferGlobalHook } from '#/features/quickTransfer/utils/useQuickTransferGlobalHook';
import { rateUsNotifySessionEnd } from '#/features/rateUs/core/rateUsStore';
import { rfqNotifySessionEnd } from '#/features/rfq/core/rfqNotifySessionEnd';
import { useRfqGlobalHook } from '#/features/rfq/utils/useRfqGlobalHook';
import { useLocalAuthGlobalHook } from '#/features/security/utils/localAuth/useLocalAuthGlobalHook';
import { supportNotifySessionEnd } from '#/features/support/core/supportNotifySessionEnd';
import { useSupportGlobalHook } from '#/features/support/core/useSupportGlobalHook';
import { tradeNotifySessionEnd } from '#/features/trade/core/chartOrder/tradeNotifySessionEnd';
import { appReturnSubscribe } from '#/platform/appReturn';
import { appStateWasLeft } from '#/platform/appState';
import '#/platform/buttonRenamed';
import '#/platform/keyPress';
import '#/platform/mouseSwipe';
import '#/platform/pressRule';
import '#/platform/standStillGuard';
import '#/platform/touchShifts';
import { useUntoldGlobalHook } from '#/shared/action/useUntoldGlobalHook';
import { useApiGlobalHook } from '#/shared/api/core/maintenance/useApiGlobalHook';
import { useCookiesGate } from '#/shared/api/core/maintenance/useCookiesGate';
import { queryGet } from '#/shared/api/core/query/queryGet';
import '#/shared/api/core/query/rowReread';
import { apiSessionDoubt } from '#/shared/api/core/session/apiSessionChange';
import '#/shared/api/core/session/apiSessionGuard';
import { apiSessionIdleWatch } from '#/shared/api/core/session/apiSessionIdleWatch';
import { useLocalizationGlobalHook } from '#/shared/localization/useLocalizationGlobalHook';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { notificationsNotifySessionEnd } from '#/shared/notifications/notificationsNotifySessionEnd';
import { useNotificationsGlobalHook } from '#/shared/notifications/useNotificationsGlobalHook';
import { useForceUpdateModal } from '#/shared/other/appUpdate/useForceUpdateModal';
import { useTimeGlobalHook } from '#/shared/time/useTimeGlobalHook';
import { useMigration } from '../migration/useMigration';
import { filesNotifySessionEnd } from './filesNotifySessionEnd';

// Runs once, when this module loads. It hands over a function instead of a status, so the tier
// list is looked up when the function is called and not at load, when it may not have been fetched
// yet.
homeCaptureKycStatusBy(() => kycCaptureStatus(queryGet(kycTierListQuery())));

/**
 * Draws nothing: it is a component so that the hooks have something to live in, and their effects
 * last as long as it is mounted. The hooks are called unconditionally and in a fixed order, as
 * React requires. Those that take `navigation` get the same reference that the component was
 * given.
 */
export function FeatureHooks({ navigation }: { navigation: NavigationRef }): null {
  // The function is the effect itself, so whatever it returns is taken as the cleanup: it has to
  // be a function or nothing. The empty list makes it start once per mount.
  useEffect(apiSessionIdleWatch, []);
  // Meanwhile the user may have entered another account on the exchange's web site.
  useEffect(() => {
    // This code comes after the first screen, so the user may have left the app before anything
    // listened for a return. That case is caught up with here; later returns come through the
    // subscription.
    if (appStateWasLeft()) apiSessionDoubt();
    // What the subscription returns ends it when the component goes away.
    return appReturnSubscribe(apiSessionDoubt);
  }, []);
  useApiGlobalHook(navigation);
  useLocalizationGlobalHook();
  useTimeGlobalHook();
  useUntoldGlobalHook();
  useCookiesGate();
  useAppIconGlobalHook();
  useNotificationsGlobalHook();
  useForceUpdateModal(HOME_UPDATE_EVENTS);
  useMigration();
  useDevGlobalHook(navigation);
  useLocalAuthGlobalHook();
  useAuthGlobalHook();
  useBoostGlobalHook();
  useRfqGlobalHook(navigation);
  useSupportGlobalHook();
  useQuickTransferGlobalHook(navigation);
  return null;
}

/**
 * The steps have the form that `fanOut` takes. Run by it, they start in this order but don't wait
 * for one another: a step can't count on an earlier one having finished its background work, and
 * one that throws is reported while the rest still run. `featureLists.test.ts` looks for the name
 * of each feature's `NotifySessionEnd` function in this folder, and the import alone satisfies it,
 * so a new step needs its entry here as well as its import.
 */
export const featureEndSteps = [
  notificationsNotifySessionEnd,
  supportNotifySessionEnd,
  affiliateNotifySessionEnd,
  cryptoCardNotifySessionEnd,
  rfqNotifySessionEnd,
  highlightsNotifySessionEnd,
  homeNotifySessionEnd,
  rateUsNotifySessionEnd,
  tradeNotifySessionEnd,
  filesNotifySessionEnd,
];
