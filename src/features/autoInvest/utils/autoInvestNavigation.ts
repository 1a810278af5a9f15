/*
 * Opens the plan creation screen, whose route depends on the app mode, and the login, which is
 * reported to analytics before the move.
 */
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { autoInvestCaptureOverviewLogIn } from './autoInvestCapture';

/** The lite presentation has a shorter way, where the card is offered. */
export function autoInvestNavigateToCreate(navigation: StackNavigation, ticker?: string): void {
  // Lite mode alone isn't enough: the short route must also be registered in this navigator, as
  // routeNames lists only its own screens.
  const isShort =
    isLiteMode() && navigation.getState().routeNames.includes('CryptoCardAutoInvestCreate');
  navigation.navigate(isShort ? 'CryptoCardAutoInvestCreate' : 'AutoInvestCreate', { ticker });
}

export function useAutoInvestLogIn() {
  const navigation = useNavigation();
  return () => {
    autoInvestCaptureOverviewLogIn();
    navigation.navigate('Login');
  };
}
