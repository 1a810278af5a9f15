import { apiUser } from '#/shared/api/core/session/apiUser';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import {
  HomeCaptureWelcomeCompleteSetupAction,
  homeCaptureWelcomeCompleteSetup,
} from '../utils/analytics/homeCapture';

/** Leads to the step that is left: the automatic logout first, then a second factor. */
export function completeSecuritySetup(navigation: StackNavigation): void {
  const hasLogout = apiUser()?.autoexit === 1;
  const { Logout, TwoFa } = HomeCaptureWelcomeCompleteSetupAction;
  homeCaptureWelcomeCompleteSetup(hasLogout ? TwoFa : Logout);
  navigation.navigate(hasLogout ? 'Account2FA' : 'WelcomeLogoutTime');
}
