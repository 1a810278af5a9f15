import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import type { EarnFilterTabs } from '../core/EarnFilterTabs';

/** Opens the plans that are on offer. */
export function earnNavigateTo(navigation: StackNavigation) {
  if (isLiteMode()) navigation.popTo('Tabs', { screen: 'LiteEarn' });
  else navigation.navigate('Earn', { type: 'available' });
}

/** Goes back to the plans of one kind that are on offer. */
export function earnPopToLending(navigation: StackNavigation, subType?: EarnFilterTabs) {
  if (isLiteMode()) navigation.popTo('Tabs', { screen: 'LiteEarn', params: { subType } });
  else navigation.popTo('Earn', { subType, type: 'available' });
}

/** Goes back to the user's running plans of one kind. */
export function earnPopToActive(navigation: StackNavigation, subType: EarnFilterTabs) {
  if (isLiteMode()) earnPopToLending(navigation, subType);
  else navigation.popTo('Earn', { subType, type: 'active' });
}
