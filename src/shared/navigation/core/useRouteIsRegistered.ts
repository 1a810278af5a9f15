import type { NavigationRef } from './NavigationRef';
import { useNavigation } from './useNavigation';

/** Whether the root stack has such a screen: a group leaves out those of a product that is hidden. */
export function useRouteIsRegistered(name: string): boolean {
  const navigation = useNavigation();
  // A sheet has the container, whose own state is the bare one of a link until somebody navigates.
  const state =
    'getRootState' in navigation
      ? (navigation as unknown as NavigationRef).getRootState()
      : (navigation.getParent() ?? navigation).getState();
  return state?.routeNames?.includes(name) ?? false;
}
