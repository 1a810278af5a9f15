import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** Opens the plans that are on offer. */
export function earnNavigateTo(navigation: StackNavigation) {
  if (isLiteMode()) navigation.popTo('Tabs', { screen: 'LiteEarn' });
  else navigation.navigate('Earn', { type: 'available' });
}
