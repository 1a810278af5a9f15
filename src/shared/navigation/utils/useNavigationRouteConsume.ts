import { useEffect } from 'react';
import { useNavigation } from '../core/useNavigation';
import type { Route } from '../core/useRoute';

/** Runs the handler once for each set of parameters that the screen is opened with. */
export function useNavigationRouteConsume(route: Route, handler: () => void): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (route.params === undefined) return;
    navigation.replaceParams(undefined);
    handler();
  }, [route, handler, navigation]);
}
