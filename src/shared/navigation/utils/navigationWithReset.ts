import {
  CommonActions,
  type ParamListBase,
  StackActions,
  type StackNavigationState,
} from '@react-navigation/native';
import type { RouteName, Routes, WithParams } from '../core/routes';
import type { StackNavigation } from '../core/StackScreenOptions';

type NavigationWithReset<To extends RouteName> = { from: RouteName; to: To } & WithParams<
  Routes[To]
>;

/** Puts the route `to` in the place of the screens that began with `from`. */
export function navigationWithReset<To extends RouteName>(
  navigation: Pick<StackNavigation, 'dispatch'>,
  { from, to, params }: NavigationWithReset<To>,
): void {
  navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
    const start = state.routes.findLastIndex(({ name }) => name === from);
    if (start < 0) return StackActions.replace(to, params);
    const routes = [...state.routes.slice(0, start), { name: to, params }];
    return CommonActions.reset({ ...state, routes, index: start });
  });
}

type NavigationResetAbove<To extends RouteName> = {
  /** The first of these that is on the stack counts. */
  anchors: readonly RouteName[];
  to: To;
} & WithParams<Routes[To]>;

/** Puts the route `to` in the place of all that lies above an anchor; without one it stands alone. */
export function navigationResetAbove<To extends RouteName>(
  navigation: Pick<StackNavigation, 'dispatch'>,
  { anchors, to, params }: NavigationResetAbove<To>,
): void {
  navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
    const places = anchors.map((anchor) => state.routes.findIndex(({ name }) => name === anchor));
    const kept = state.routes.slice(0, (places.find((place) => place >= 0) ?? -1) + 1);
    return CommonActions.reset({
      ...state,
      routes: [...kept, { name: to, params }],
      index: kept.length,
    });
  });
}
