import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { authNavigationToPinCreate } from './authNavigationToPinCreate';

/**
 * The end of every sign-in, once the exchange asks for nothing more: makes sure that the app knows
 * whose session it is and leaves the sign-in screens.
 */
export async function authSessionOpened(
  navigation: Pick<StackNavigation, 'dispatch' | 'isFocused' | 'navigate'>,
): Promise<void> {
  if (!(await apiSessionInvalidate())) throw new Error('Signed in without a session');
  if (navigation.isFocused()) authNavigationToPinCreate(navigation);
  // Whoever has left the sign-in meanwhile returns from there to what they were doing.
  else navigation.navigate('PinCode', { mode: 'create' });
}
