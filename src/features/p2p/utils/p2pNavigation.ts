import { useFocusEffect } from '@react-navigation/native';
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { backButtonListen } from '#/platform/backButton';
import type { Routes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import type { P2pDepositOrder, P2pWithdrawal } from '../core/api/p2pOperations';
import type { P2pDestinationKind, P2pType } from '../core/p2pEnums';

export function p2pPopToBalance(navigation: StackNavigation): void {
  balancePopTo(navigation, { type: 'main' });
}

/** Puts a fresh entry screen in the place of the operation's screens. */
export function p2pPopToStart(navigation: StackNavigation): void {
  const { routes } = navigation.getState();
  const amountAt = routes.findLastIndex(({ name }) => name === 'P2pAmount');
  const from = routes[amountAt - 1]?.name === 'P2P' ? 'P2P' : 'P2pAmount';
  navigationWithReset(navigation, { from, to: 'P2P', params: {} });
}

export function p2pResultParams(
  type: P2pType,
  { amount, currencyTo }: P2pDepositOrder | P2pWithdrawal,
  destinationKind: P2pDestinationKind,
): Routes['P2pResult'] {
  return { amount, destinationKind, ticker: currencyTo, type };
}

/** For the screens below which lies a filled form: Back must not lead to a second operation. */
export function useP2pBackButton(onPress: () => unknown): void {
  useFocusEffect(() =>
    backButtonListen(() => {
      onPress();
      return true;
    }),
  );
}
