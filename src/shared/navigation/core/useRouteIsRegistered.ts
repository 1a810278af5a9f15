import { useNavigation } from './useNavigation';

/** Whether the root stack has such a screen: a group leaves out those of a product that is hidden. */
export function useRouteIsRegistered(name: string): boolean {
  const navigation = useNavigation();
  const root = navigation.getParent() ?? navigation;
  return root.getState()?.routeNames?.includes(name) ?? false;
}
