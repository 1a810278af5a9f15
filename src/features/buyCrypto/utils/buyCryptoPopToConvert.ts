import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import type { Routes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** Goes back to the convert screen, which is a tab in the pro presentation only. */
export function buyCryptoPopToConvert(navigation: StackNavigation, params: Routes['Convert']) {
  if (isLiteMode()) navigation.popTo('Convert', params);
  else navigation.popTo('Tabs', { screen: 'Convert', params });
}
