import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { Routes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** Goes back to the convert screen, which is a tab in the pro presentation only. */
export function buyCryptoPopToConvert(navigation: StackNavigation, params: Routes['Convert']) {
  // Where it isn't on the stack, popping to it would replace the open screen, even the tabs.
  if (isLiteMode()) navigation.navigate('Convert', params, { pop: true });
  else navigation.popTo('Tabs', { screen: 'Convert', params });
}
