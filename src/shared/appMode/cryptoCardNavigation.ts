/*
 * Routes to the crypto card's dashboard in whichever presentation is in force, so that callers
 * needn't know it. The pro app has a screen for it, which gets `params`; lite mode mostly goes
 * back to the tabs and drops them.
 */
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { Routes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

type DashboardParams = Routes['CryptoCardDashboard'];

/** In lite mode the card lives on the main tab. */
function liteCardShow(navigation: StackNavigation): void {
  navigation.popTo('Tabs', { screen: 'LiteMain', params: { scrollToCard: true } });
}

export function cryptoCardNavigateToDashboard(
  navigation: StackNavigation,
  params?: DashboardParams,
): void {
  if (isLiteMode()) liteCardShow(navigation);
  else navigation.navigate('CryptoCardDashboard', params);
}

export function cryptoCardPopToDashboard(
  navigation: StackNavigation,
  params?: DashboardParams,
): void {
  // In lite mode the order matters: a created plan wins over a `cardId` given along with it, and
  // the main tab is left for when neither is set.
  if (!isLiteMode()) navigation.popTo('CryptoCardDashboard', params);
  else if (params?.didAutoInvestCreate) navigation.popTo('AutoInvestPlanList');
  else if (params?.cardId) navigation.popTo('LiteCryptoCardDetails', { cardId: params.cardId });
  else liteCardShow(navigation);
}

export function cryptoCardReplaceWithDashboard(
  navigation: StackNavigation,
  params?: DashboardParams,
): void {
  if (isLiteMode()) liteCardShow(navigation);
  else navigation.replace('CryptoCardDashboard', params);
}

export function cryptoCardIsOnDashboard(navigation: StackNavigation): boolean {
  const dashboard = isLiteMode() ? 'Tabs' : 'CryptoCardDashboard';
  // Looks at the top route alone; without a navigation state the answer is false.
  return navigation.getState()?.routes.at(-1)?.name === dashboard;
}
