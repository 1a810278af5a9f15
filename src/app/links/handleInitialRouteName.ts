/*
 * Picks the first screen from the link flag, the stores and the notification check, and puts its
 * name into the account store. The checks run from the most pressing to the least, and the first
 * that holds decides.
 */
import { accountStore, StartPage } from '#/features/account/core/accountStore';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { pinIsKnownAbsent } from '#/features/security/core/pin/pinLock';
import { securityStore } from '#/features/security/core/securityStore';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { welcomeNotificationShouldShow } from '#/shared/notifications/welcomeNotification';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { generalStore } from '#/shared/other/store/generalStore';

function isCardStart(): boolean {
  const { isLoggedIn, features } = generalStore.getState();
  const { startPage } = accountStore.getState();
  return (
    startPage === StartPage.CryptoCard &&
    !isLiteMode() &&
    isLoggedIn &&
    featureIsEnabled(features?.cryptoCard)
  );
}

/** The user was to choose a PIN when the app was closed. */
function pinIsDue(): boolean {
  // `isPinDue` alone isn't enough: the PIN query must also show that there is none, so a user who
  // has one isn't sent to choose another.
  return (
    generalStore.getState().isLoggedIn &&
    securityStore.getState().isPinDue &&
    pinIsKnownAbsent(queryGet(authPinQuery()))
  );
}

/** What can't be found out isn't shown. */
export async function welcomeNotificationIsDue(): Promise<boolean> {
  return welcomeNotificationShouldShow().catch(() => false);
}

async function initialRouteName(isFromLink: boolean): Promise<string> {
  // A link's screen stands on the tabs.
  if (isFromLink) return 'Tabs';
  // Stands before the card check: a signed-in user who owes a PIN and chose the card as start page
  // gets `PinCode`.
  if (pinIsDue()) return 'PinCode';
  if (isCardStart()) return 'CryptoCardDashboard';
  // Reached only when nothing above holds, so the other cases don't wait for the notification
  // check. A failed check counts as false and leads to `Tabs`.
  return (await welcomeNotificationIsDue()) ? 'WelcomeNotification' : 'Tabs';
}

/** Decides which screen the navigator begins with. */
export async function handleInitialRouteName(isFromLink: boolean): Promise<void> {
  // The store gets the name only once the choice is made, so whoever needs it has to await this
  // function.
  accountStore.getState().actions.setInitialRouteName(await initialRouteName(isFromLink));
}
