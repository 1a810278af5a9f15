import type { RouteOpen, TabRoutes } from '#/shared/navigation/core/routes';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type TabNavigation = StackNavigation & { navigate: RouteOpen<TabRoutes> };

/** Inside a tab, `navigate` also leads straight to another one: `navigate('Trade', { market })`. */
export function useTabNavigation(): TabNavigation {
  return useNavigation() as TabNavigation;
}
