// For what runs outside the screens.

import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';

type Navigator = Pick<NavigationRef, 'navigate'>;

export function rfqNavigateBuyCryptoByRef(navigation: Navigator): void {
  const params = { type: ConvertType.Buy };
  if (isLiteMode()) navigation.navigate('Convert', params, { pop: true });
  else navigation.navigate('Tabs', { screen: 'Convert', params }, { pop: true });
}

/**
 * Signing in goes on through the PIN and the welcome screens, out of which nothing may lead. Gives
 * the screen on which the user comes out.
 */
export function rfqArrivalAwait(navigation: NavigationRef): Promise<'Tabs' | 'RfqFreeze'> {
  return new Promise((resolve) => {
    const look = () => {
      const name = navigation.getRootState()?.routes.at(-1)?.name;
      if (name !== 'Tabs' && name !== 'RfqFreeze') return;
      stop();
      resolve(name);
    };
    const stop = navigation.addListener('state', look);
    look();
  });
}

/** Goes back to the payment screen if it is on the stack, and opens it otherwise. */
export function rfqNavigateQuoteByRef(navigation: Navigator): void {
  navigation.navigate('RfqPayment', undefined, { pop: true });
}
