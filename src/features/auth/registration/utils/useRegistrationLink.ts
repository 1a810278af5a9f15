import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { modalPresent } from '#/shared/designSystem';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { AuthRegistrationMagicModal } from '../components/AuthRegistrationMagicModal';
import { useAuthRegistrationComplete } from './useAuthRegistrationComplete';

/** Confirms a registration when the link of its e-mail has opened the screen. */
export function useRegistrationLink(route: StackRoute<'AuthLanding' | 'Login' | 'Register'>): void {
  const { onRegistrationComplete } = useAuthRegistrationComplete();

  useNavigationRouteConsume(route, () => {
    const token = route.params?.token;
    // Who is logged in has confirmed the account with the code already.
    if (!token || isLoggedIn()) return;
    const payload = { token, onRegistered: onRegistrationComplete };
    void modalPresent(AuthRegistrationMagicModal, payload);
  });
}
