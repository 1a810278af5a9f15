import {
  CommonActions,
  type ParamListBase,
  StackActions,
  type StackNavigationState,
} from '@react-navigation/native';
import type { StackNavigation } from '../core/StackScreenOptions';

type NavigationWithReset = { from: string; to: string; params?: object };

/** Puts the route `to` in the place of the screens that began with `from`. */
export function navigationWithReset(
  navigation: Pick<StackNavigation, 'dispatch'>,
  { from, to, params }: NavigationWithReset,
): void {
  navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
    const start = state.routes.findLastIndex(({ name }) => name === from);
    if (start < 0) return StackActions.replace(to, params);
    const routes = [...state.routes.slice(0, start), { name: to, params }];
    return CommonActions.reset({ ...state, routes, index: start });
  });
}
