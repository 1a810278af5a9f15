import type { ConvertType } from '#/features/convert/core/ConvertType';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

type ConvertParams = { from?: string; to?: string; type?: ConvertType };

/** Goes back to the convert screen, which is a tab in the pro presentation only. */
export function buyCryptoPopToConvert(navigation: StackNavigation, params: ConvertParams) {
  if (isLiteMode()) navigation.popTo('Convert', params);
  else navigation.popTo('Tabs', { screen: 'Convert', params });
}
