import { StackActions } from '@react-navigation/native';

/** Leads from the maintenance screen back into the app. The widget's own stack has no tabs. */
export function maintenanceLeaveAction(routeNames: readonly string[] = []) {
  return routeNames.includes('Tabs')
    ? StackActions.popTo('Tabs', { screen: 'Home' })
    : StackActions.popTo('WidgetMarkets');
}
