import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type {
  QuickTransferAnalytics,
  QuickTransferFormParams,
  QuickTransferShakeUser,
} from './core/quickTransferRecords';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `nickname` fills the search; `ticker` is the currency that a transfer starts with. */
    QuickTransferMain: { nickname?: string; ticker?: string } | undefined;
    QuickTransferLanding: undefined;
    QuickTransferAccount: undefined;
    QuickTransferForm: QuickTransferFormParams;
    QuickTransferChatDetails: { id: string };
    QuickTransferSuccess: { id: string; ticker: string; analytics?: QuickTransferAnalytics };
    QuickTransferChat: { id: string; currency?: string };
    /** `color` is the chat's. */
    QuickTransferTransactionDetails: { id: string; color: string };
    QuickTransferShakeAllUsers: { users: QuickTransferShakeUser[] };
    QuickTransferShake: undefined;
  }
}

export const quickTransferGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.quickSend) ? null : (
    <>
      {stackScreen({
        name: 'QuickTransferMain',
        getComponent: () =>
          import('./screens/QuickTransferMainScreen').then((m) => m.QuickTransferMainScreen),
        options: NO_HEADER_BEFORE_GLASS,
      })}
      {stackScreen({
        name: 'QuickTransferLanding',
        getComponent: () =>
          import('./screens/QuickTransferLandingScreen').then((m) => m.QuickTransferLandingScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'QuickTransferAccount',
        getComponent: () =>
          import('./screens/QuickTransferAccountScreen').then((m) => m.QuickTransferAccountScreen),
        options: { headerTitle: t('quickTransfer.account.screen.title') },
      })}
      {stackScreen({
        name: 'QuickTransferForm',
        getComponent: () =>
          import('./screens/QuickTransferFormScreen').then((m) => m.QuickTransferFormScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'QuickTransferChatDetails',
        getComponent: () =>
          import('./screens/QuickTransferChatDetailsScreen').then(
            (m) => m.QuickTransferChatDetailsScreen,
          ),
        options: { headerTitle: t('quickTransfer.chatDetails.screen.title') },
      })}
      {stackScreen({
        name: 'QuickTransferSuccess',
        getComponent: () =>
          import('./screens/QuickTransferSuccessScreen').then((m) => m.QuickTransferSuccessScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'QuickTransferChat',
        getComponent: () =>
          import('./screens/QuickTransferChatScreen').then((m) => m.QuickTransferChatScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'QuickTransferTransactionDetails',
        getComponent: () =>
          import('./screens/QuickTransferTransactionDetailsScreen').then(
            (m) => m.QuickTransferTransactionDetailsScreen,
          ),
        options: { headerTitle: t('quickTransfer.transactionDetails.screen.title') },
      })}
      {stackScreen({
        name: 'QuickTransferShakeAllUsers',
        getComponent: () =>
          import('./screens/shakeScreens').then((m) => m.QuickTransferShakeAllUsersScreen),
        options: { headerTitle: t('quickTransfer.shake.allUsers.title') },
      })}
      {stackScreen({
        name: 'QuickTransferShake',
        getComponent: () =>
          import('./screens/shakeScreens').then((m) => m.QuickTransferShakeScreen),
        options: { ...NO_HEADER_BEFORE_GLASS, animation: 'none' },
      })}
    </>
  );
