import { autoInvestStore } from '#/features/autoInvest/core/autoInvestStore';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { liteAutoInvestPresent } from './liteAutoInvestPresent';

/** Leads to the user's plans. The first press ever only explains what they are. */
export function liteAutoInvestNavigateToList(navigation: StackNavigation): void {
  const { actions, wasLandingScreenShown } = autoInvestStore.getState();
  if (!wasLandingScreenShown) {
    actions.setWasLandingScreenShown(true);
    liteAutoInvestPresent();
  } else {
    navigation.navigate(isLoggedIn() ? 'AutoInvestPlanList' : 'AuthLanding');
  }
}
