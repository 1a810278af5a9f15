import { Fragment } from 'react';
import { useTranslation } from '#/shared/localization/useTranslation';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TabsScreen } from '../tabs/TabsScreen';
import { NAVIGATION_GROUPS } from './navigationGroups';

/** Every screen of the app. */
export function RootStack({ initialRouteName }: { initialRouteName: string }) {
  const features = useAppFeatures();
  const { t } = useTranslation();
  return (
    <Stack.Navigator
      initialRouteName={initialRouteName}
      screenOptions={useNavigationDefaultOptions()}
    >
      {stackScreen({
        name: 'Tabs',
        getComponent: () => TabsScreen,
        options: NO_HEADER,
      })}
      {NAVIGATION_GROUPS.map((group) => (
        <Fragment key={group.name}>{group({ features, t })}</Fragment>
      ))}
    </Stack.Navigator>
  );
}
