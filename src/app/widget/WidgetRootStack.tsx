/*
 * Declares the widget's navigation stack, which opens on the choice of markets and can also show
 * the maintenance screen. Both screens share the default options and the theme's header colour;
 * the maintenance screen goes without a header.
 */
import { MaintenanceScreen } from '#/features/maintenance/screens/MaintenanceScreen';
import { useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { WidgetMarketsScreen } from './WidgetMarketsScreen';

/**
 * Merges the route into the shared Routes type; nothing of this exists at run time. The key must
 * equal the name registered below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WidgetMarkets: undefined;
  }
}

export function WidgetRootStack() {
  const { color } = useTheme();
  const options = useNavigationDefaultOptions();
  return (
    <Stack.Navigator
      initialRouteName="WidgetMarkets"
      screenOptions={{ ...options, headerTintColor: color.text }}
    >
      {stackScreen({
        name: 'WidgetMarkets',
        getComponent: () => WidgetMarketsScreen,
        options: { headerTitle: t('screen.widget.markets.title') },
      })}
      {stackScreen({
        name: 'Maintenance',
        getComponent: () => MaintenanceScreen,
        options: NO_HEADER,
      })}
    </Stack.Navigator>
  );
}
