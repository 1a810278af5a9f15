/*
 * Declares the parameters of the quick transfer routes and registers their screens as one group
 * for the navigator. The first part is for the type checker, which holds navigation calls and
 * `useRoute` to these shapes; the second ties each of these routes to a screen module that is
 * imported on demand. A new route needs an entry in both parts.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type {
  QuickTransferAnalytics,
  QuickTransferFormParams,
  QuickTransferShakeUser,
} from './core/quickTransferRecords';

/**
 * Merges these entries into the shared `Routes` interface. It exists for types alone and leaves
 * nothing at run time.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `nickname` fills the search; `ticker` is the currency that a transfer starts with. */
    QuickTransferMain: { nickname?: string; ticker?: string } | undefined;
    QuickTransferLanding: undefined;
    QuickTransferAccount: undefined;
    QuickTransferForm: QuickTransferFormParams;
    QuickTransferChatDetails: { id: string };
    QuickTransferSuccess: {
      id: string;
      ticker: string;
      /** Whom the user pays. */
      nickname?: string;
      analytics?: QuickTransferAnalytics;
    };
    /**
     * The chat uses `id` for its queries and hands `currency` on to the form, even when it is
     * undefined.
     */
    QuickTransferChat: { id: string; currency?: string };
    /** `color` is the chat's. */
    QuickTransferTransactionDetails: { id: string; color?: string };
    QuickTransferShakeAllUsers: { users: QuickTransferShakeUser[] };
    QuickTransferShake: undefined;
  }
}

/**
 * With the feature hidden for good the group is null, so none of these routes is registered. The
 * two shake routes import the same module, so the route name is what tells its screens apart.
 */
export const quickTransferGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.quickSend) ? null : (
    <>
      {routeScreen(
        'QuickTransferMain',
        () => import('./screens/QuickTransferMainScreen'),
        NO_HEADER_BEFORE_GLASS,
      )}
      {routeScreen('QuickTransferLanding', () => import('./screens/QuickTransferLandingScreen'))}
      {routeScreen('QuickTransferAccount', () => import('./screens/QuickTransferAccountScreen'), {
        headerTitle: t('quickTransfer.account.screen.title'),
      })}
      {routeScreen('QuickTransferForm', () => import('./screens/QuickTransferFormScreen'))}
      {routeScreen(
        'QuickTransferChatDetails',
        () => import('./screens/QuickTransferChatDetailsScreen'),
        { headerTitle: t('quickTransfer.chatDetails.screen.title') },
      )}
      {routeScreen('QuickTransferSuccess', () => import('./screens/QuickTransferSuccessScreen'))}
      {routeScreen('QuickTransferChat', () => import('./screens/QuickTransferChatScreen'))}
      {routeScreen(
        'QuickTransferTransactionDetails',
        () => import('./screens/QuickTransferTransactionDetailsScreen'),
        { headerTitle: t('quickTransfer.transactionDetails.screen.title') },
      )}
      {routeScreen('QuickTransferShakeAllUsers', () => import('./screens/shakeScreens'), {
        headerTitle: t('quickTransfer.shake.allUsers.title'),
      })}
      {routeScreen('QuickTransferShake', () => import('./screens/shakeScreens'), {
        ...NO_HEADER_BEFORE_GLASS,
        animation: 'none',
      })}
    </>
  );
