import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { toastStoreClear } from '#/shared/designSystem/components/toast/toastStore';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { authNavigationToPinCreate } from './authNavigationToPinCreate';

/**
 * The end of every sign-in, once the exchange asks for nothing more: makes sure that the app knows
 * whose session it is and leaves the sign-in screens.
 */
export async function authSessionOpened(
  navigation: Pick<StackNavigation, 'dispatch'>,
): Promise<void> {
  if (!(await apiSessionInvalidate())) throw new Error('Signed in without a session');
  // Of an attempt that failed before.
  toastStoreClear();
  authNavigationToPinCreate(navigation);
}
