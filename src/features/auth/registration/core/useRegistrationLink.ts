/*
 * Takes the token from the route's parameters and hands it to a modal, together with the callback
 * that finishes a registration. Somebody who is logged in already goes to the tabs instead.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { modalPresent } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { noop } from '#/shared/other/core/noop';
import { AuthRegistrationMagicModal } from '../components/AuthRegistrationMagicModal';
import { useAuthRegistrationComplete } from './useAuthRegistrationComplete';

type LinkParams = { token?: string } | undefined;

/** Confirms a registration when the link of its e-mail has opened the screen. */
export function useRegistrationLink(route: StackRoute<LinkParams>): void {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { onRegistrationComplete } = useAuthRegistrationComplete();

  useNavigationRouteConsume(route, () => {
    const token = route.params?.token;
    // Without a token, or with an empty one, nothing happens. This comes before the question of
    // login, so a logged-in user is not moved by a route without a link.
    if (!token) return;
    if (isLoggedIn) {
      // The account was confirmed with the code already.
      navigation.popTo('Tabs');
      return;
    }
    const payload = { token, onRegistered: onRegistrationComplete };
    // Nobody awaits the modal, so a rejection is swallowed here and doesn't surface as an
    // unhandled one.
    modalPresent(AuthRegistrationMagicModal, payload).catch(noop);
  });
}
