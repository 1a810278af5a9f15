import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { authNavigationReset } from './authNavigationReset';

/** After a sign-in the user chooses the PIN that locks the app. */
export function authNavigationToPinCreate(navigation: Pick<StackNavigation, 'dispatch'>): void {
  authNavigationReset(navigation, { to: 'PinCode', params: { mode: 'create' } });
}
