// Products are opened from many places; each has one hook, so that all of them decide alike.

import { autoInvestStore } from '#/features/autoInvest/core/autoInvestStore';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { giftCardStore } from '#/features/giftCard/core/giftCardStore';
import { quickTransferStore } from '#/features/quickTransfer/core/quickTransferStore';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { checksStore } from '#/shared/other/store/checksStore';

/**
 * The login state is the one of the last render, so the returned function has to come from a
 * current render.
 */
export function useKxtBoostNavigation() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  return () => navigation.navigate(isLoggedIn ? 'TokenBoost' : 'TokenLanding');
}

/**
 * There is no login check here because `useLoggedInCallback` wraps the navigation.
 */
export function useLendingNavigation() {
  const navigation = useNavigation();
  return useLoggedInCallback(() => earnNavigateTo(navigation));
}

/** Opens the activation of a code, else the creation of one in a currency, else the user's codes. */
export function useKxCodeNavigation({
  successNavigation,
}: {
  successNavigation?: () => void;
} = {}) {
  const navigation = useNavigation();
  return useLoggedInCallback((target?: { kxCode?: string; ticker?: string }) => {
    // A code wins when both fields are given. The checks are for truthy values, so an empty code
    // falls through to the ticker, and an empty ticker to the list.
    if (target?.kxCode) {
      navigation.navigate('CodeActivate', { initialCode: target.kxCode }, { pop: true });
    } else if (target?.ticker) {
      navigation.navigate('CodeCreate', { ticker: target.ticker });
    } else {
      navigation.navigate('Codes');
    }
    // Runs after whichever of the three navigations was chosen, and not before the wrapped
    // callback itself runs.
    successNavigation?.();
  });
}

/** A user sees the landing once, a guest every time. */
export function useAutoInvestNavigation() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  return () => {
    // Read at the press and not subscribed to, so the current flag counts even if nothing has
    // rendered since it changed.
    const { actions, wasLandingScreenShown } = autoInvestStore.getState();
    const isKnown = isLoggedIn && wasLandingScreenShown;
    navigation.navigate(isKnown ? 'AutoInvestPlanList' : 'AutoInvestLanding');
    // A guest's visit leaves the flag alone, so the landing still comes up the first time after
    // signing in.
    if (isLoggedIn) actions.setWasLandingScreenShown(true);
  };
}

/** A user sees the intro once, a guest every time; the dashboard lies under it. */
export function useChecksNavigation() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { checks } = useAppFeatures();
  return () => {
    const { actions, wasLandingScreenShown } = checksStore.getState();
    // Goes first so that the intro is opened over the dashboard; the other order would put the
    // dashboard on top.
    navigation.navigate('ChecksDashboard');
    // With the feature disabled the intro is skipped and the flag isn't touched, so that visit
    // doesn't use the intro up.
    if ((isLoggedIn && wasLandingScreenShown) || featureIsDisabled(checks)) return;
    navigation.navigate('ChecksIntro');
    // Set for guests too, unlike in auto-invest: whoever saw the intro as a guest goes straight to
    // the dashboard after signing in.
    actions.setWasLandingScreenShown(true);
  };
}

/**
 * Reads the flag without setting it, so opening the landing from here doesn't by itself make the
 * next press skip it.
 */
export function useGiftCardNavigation() {
  const navigation = useNavigation();
  return () =>
    navigation.navigate(
      giftCardStore.getState().wasLandingScreenShown ? 'GiftCardCreate' : 'GiftCardLanding',
    );
}

export function useBundlesNavigation() {
  const navigation = useNavigation();
  return useLoggedInCallback(() => navigation.navigate('BundlesHome'));
}

export function useQuickTransferNavigation() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  return () => {
    // A guest is sent to sign in before the flag is touched, so this press doesn't count as having
    // seen the landing.
    if (!isLoggedIn) return navigation.navigate('AuthLanding');
    // Has to be read before the setter runs: the first press keeps the old value, false, and opens
    // the landing, while the next one goes to the main screen.
    const { actions, wasLandingScreenShown } = quickTransferStore.getState();
    actions.setWasLandingScreenShown(true);
    navigation.navigate(wasLandingScreenShown ? 'QuickTransferMain' : 'QuickTransferLanding');
  };
}
