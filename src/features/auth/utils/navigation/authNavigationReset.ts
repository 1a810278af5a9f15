/*
 * Replaces the end of a stack in one step: the focused route and the unbroken run of sign-in
 * screens beneath it give way to a single new route. The work is done inside the dispatched
 * function, so it starts from the state at that moment.
 */
import {
  CommonActions,
  type ParamListBase,
  type StackNavigationState,
} from '@react-navigation/native';
import { authScreenIs } from '#/features/auth/core/authScreenIs';
import type { RouteName, Routes, WithParams } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

type AuthNavigationReset<To extends RouteName> = { to: To } & WithParams<Routes[To]>;

/** Puts a route in the place of the focused one and of the sign-in screens right beneath it. */
export function authNavigationReset<To extends RouteName>(
  navigation: Pick<StackNavigation, 'dispatch'>,
  { to, params }: AuthNavigationReset<To>,
): void {
  navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
    let start = state.index;
    // With Tabs, AuthLanding and DeviceVerifyAuth, `start` falls from 2 to 1 and stops there, as
    // Tabs is no sign-in screen. One route is kept and the new one gets index 1.
    while (start > 0 && authScreenIs(state.routes[start - 1]?.name ?? '')) start -= 1;
    // The routes that are kept are the same objects with the same keys, so their screens aren't
    // mounted anew.
    const routes = [...state.routes.slice(0, start), { name: to, params }];
    return CommonActions.reset({ ...state, routes, index: start });
  });
}
