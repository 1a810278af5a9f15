// For what runs outside the screens.
import { ConvertType } from '#/features/convert/core/ConvertType';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';

type Navigator = Pick<NavigationRef, 'navigate'>;

export function rfqNavigateBuyCryptoByRef(navigation: Navigator): void {
  const params = { type: ConvertType.Buy };
  if (isLiteMode()) navigation.navigate('Convert', params, { pop: true });
  else navigation.navigate('Tabs', { screen: 'Convert', params }, { pop: true });
}

/** Goes back to the payment screen if it is on the stack, and opens it otherwise. */
export function rfqNavigateQuoteByRef(navigation: Navigator): void {
  navigation.navigate('RfqPayment', undefined, { pop: true });
}
