/*
 * Registers the P2P screens with the navigator and adds their params to the shared `Routes`
 * interface, so that navigation calls are type-checked. The entry screen leads to the amount and
 * then to the destination; from there a deposit goes on to its transfer and a withdrawal to its
 * confirmation, and both end at the result. The group is null unless the feature could be visible,
 * and then it registers none of these routes.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_BACK_BUTTON_HEADER, NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureCouldBeVisible } from '#/shared/other/features/featureStatus';
import type { P2pDepositOrder, P2pWithdrawal } from './core/api/p2pOperations';
import type { P2pDestinationKind, P2pType } from './core/p2pEnums';
import type { P2pPair } from './core/p2pSettings';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    P2P:
      | { amount?: string; give?: string; receive?: string; ticker?: string; type?: string }
      | undefined;
    /**
     * Without `fiat` the amount screen preselects a currency by itself.
     */
    P2pAmount: { fiat?: string; type: P2pType };
    /** The amount is what the user gives. */
    P2pDestination: P2pPair & { amount: string };
    P2pDepositTransfer: { destinationKind: P2pDestinationKind; transaction: P2pDepositOrder };
    P2pWithdrawConfirm: {
      destinationKind: P2pDestinationKind;
      name?: string;
      transaction: Required<P2pWithdrawal>;
    };
    /** The amount is what the user receives. */
    P2pResult: {
      amount?: string;
      destinationKind: P2pDestinationKind;
      ticker: string;
      type: P2pType;
    };
  }
}

/**
 * Each screen module is loaded by a dynamic import. The result has neither header nor swipe
 * gesture, so its own buttons and back handler decide where the user goes.
 */
export const p2pGroup: NavigationGroup = ({ features }) =>
  featureCouldBeVisible(features.p2p) ? (
    <>
      {stackScreen({
        name: 'P2P',
        getComponent: () => import('./screens/P2pScreen').then((m) => m.P2pScreen),
      })}
      {routeScreen('P2pAmount', () => import('./screens/P2pAmountScreen'))}
      {routeScreen('P2pDestination', () => import('./screens/P2pDestinationScreen'))}
      {routeScreen(
        'P2pDepositTransfer',
        () => import('./screens/P2pDepositTransferScreen'),
        NO_BACK_BUTTON_HEADER,
      )}
      {routeScreen('P2pWithdrawConfirm', () => import('./screens/P2pWithdrawConfirmScreen'))}
      {routeScreen('P2pResult', () => import('./screens/P2pResultScreen'), {
        ...NO_HEADER,
        gestureEnabled: false,
      })}
    </>
  ) : null;
