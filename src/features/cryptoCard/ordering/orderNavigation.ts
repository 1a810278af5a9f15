/*
 * Leaves the order flow by popping to the skin screen if the stack holds it, otherwise to the
 * dashboard, and replaces with the dashboard when the stack holds neither; `cardId` is handed on
 * in each case.
 */
import {
  cryptoCardPopToDashboard,
  cryptoCardReplaceWithDashboard,
} from '#/shared/appMode/cryptoCardNavigation';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { cryptoCardStackHolds } from '../opening/openingNavigation';

export function cryptoCardOrderNavigateAfterSuccess(navigation: StackNavigation, cardId?: string) {
  if (cryptoCardStackHolds(navigation, 'CryptoCardSkin')) {
    navigation.popTo('CryptoCardSkin', { cardId });
  } else if (cryptoCardStackHolds(navigation, 'CryptoCardDashboard')) {
    cryptoCardPopToDashboard(navigation, { cardId });
  } else {
    cryptoCardReplaceWithDashboard(navigation, { cardId });
  }
}
