/*
 * Brings an application to its end on the card dashboard, whichever screens lie beneath it.
 * Creation notices are cleared first, then the account's currency is selected, and only then does
 * the stack change, so that the dashboard opens on the right account.
 */
import { actionSubject } from '#/shared/action/actionSubject';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  cryptoCardIsOnDashboard,
  cryptoCardPopToDashboard,
} from '#/shared/appMode/cryptoCardNavigation';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { toastNoticesEnd } from '#/shared/designSystem/components/toast/toastStore';
import type { Routes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { cryptoCardAccountCreateMutation } from '../core/api/cryptoCardAccounts';
import { cryptoCardProviderIntoCurrency } from '../core/cryptoCardProviders';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';

/**
 * Looks only at the routes of this navigator's own stack, not at parents or nested ones.
 */
export function cryptoCardStackHolds(navigation: StackNavigation, route: keyof Routes): boolean {
  return navigation.getState().routes.some(({ name }) => name === route);
}

/** Ends an application on its account's dashboard: Back leads to no step of it, nor to a second dashboard. */
export function cryptoCardAccountShow(
  navigation: StackNavigation,
  provider: CryptoCardAccountProvider,
  params?: Routes['CryptoCardDashboard'],
): void {
  toastNoticesEnd(actionSubject(cryptoCardAccountCreateMutation));
  // Stands after the notices have ended but before the selection: a user who has left keeps both
  // the screen and the account chosen there.
  if (!navigation.isFocused()) return;
  const currency = cryptoCardProviderIntoCurrency(provider);
  cryptoCardStoreActions().setManuallySelectedAccountCurrency(currency);
  if (cryptoCardIsOnDashboard(navigation)) return;
  // A stack of Landing, Dashboard, Kyc pops back to the dashboard it holds; Landing, Kyc has none,
  // so it is reset from the landing.
  if (isLiteMode() || cryptoCardStackHolds(navigation, 'CryptoCardDashboard')) {
    cryptoCardPopToDashboard(navigation, params);
  } else {
    navigationWithReset(navigation, {
      from: 'CryptoCardLanding',
      to: 'CryptoCardDashboard',
      params,
    });
  }
}
