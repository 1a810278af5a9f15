import { CommonActions, type NavigationState } from '@react-navigation/native';

export const MAINTENANCE_ROUTE = 'Maintenance';

/** Takes the maintenance screen away from the others, which are as they were, with all that was typed. */
export function maintenanceLeaveAction(state: NavigationState) {
  const routes = state.routes.filter(({ name }) => name !== MAINTENANCE_ROUTE);
  // The widget's own stack has no tabs.
  const first = state.routeNames.includes('Tabs') ? 'Tabs' : 'WidgetMarkets';
  const rest =
    routes.length > 0
      ? { ...state, index: routes.length - 1, routes }
      : { index: 0, routes: [{ name: first }] };
  return { ...CommonActions.reset(rest), target: state.key };
}
