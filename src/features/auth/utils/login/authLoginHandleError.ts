import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/**
 * Accounts that can't be signed in to have screens of their own. Throws any other error on, and every
 * one when the user has left meanwhile.
 */
export function authLoginHandleError(
  error: unknown,
  navigation: Pick<StackNavigation, 'isFocused' | 'navigate'>,
): void {
  if (!isApiError(error) || !navigation.isFocused()) throw error;

  const nickname = error.data.errors?.username?.[0];
  if (apiErrorHasField(error, 'frozen')) {
    navigation.navigate('Frozen', { nickname });
  } else if (apiErrorHasField(error, 'blocked')) {
    navigation.navigate('Blocked', { nickname });
  } else if (apiErrorHasField(error, 'locked')) {
    navigation.navigate('AuthLocked');
  } else {
    throw error;
  }
}
