/*
 * Builds the root stack: the tabs, then the screens that each group returns for the current
 * features and texts. Every action sent to this navigator passes through routerForMode, which
 * rewrites it in the lite mode before the original router works out the next state.
 */
import { type ComponentProps, Fragment } from 'react';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { t } from '#/shared/localization/t';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TabsScreen } from '../tabs/TabsScreen';
import { liteTabsActionTranslate } from './liteTabs';

type StackNavigatorProps = ComponentProps<typeof Stack.Navigator>;

/**
 * The mode is read for each action, not at render, so a switch counts from the next action on
 * without a new navigator. In the lite mode, going to Home within Tabs arrives as LiteMain.
 */
const routerForMode: StackNavigatorProps['UNSTABLE_router'] = (original) => ({
  getStateForAction: (state, action, options) =>
    original.getStateForAction(
      state,
      isLiteMode() ? liteTabsActionTranslate(action) : action,
      options,
    ),
});

type RootStackProps = {
  /**
   * Each group is called as a plain function, since a navigator accepts only screens, groups and
   * fragments as children.
   */
  initialRouteName: string;
  /** The screens beyond the tabs. */
  groups: readonly NavigationGroup[];
};

export function RootStack({ groups, initialRouteName }: RootStackProps) {
  const features = useAppFeatures();
  return (
    <Stack.Navigator
      initialRouteName={initialRouteName}
      screenOptions={useNavigationDefaultOptions()}
      UNSTABLE_router={routerForMode}
    >
      {stackScreen({
        name: 'Tabs',
        getComponent: () => TabsScreen,
        options: NO_HEADER,
      })}
      {groups.map((group) => (
        <Fragment key={group.name}>{group({ features, t })}</Fragment>
      ))}
    </Stack.Navigator>
  );
}
