/*
 * Builds a custom tab navigator on the navigation library's tab router. The router's state and
 * descriptors feed both the view of the screens and the bar, which the caller supplies as a
 * component.
 */
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabActionHelpers,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import type {
  TabBarProps,
  TabEvents,
  TabNavigation,
  TabScreenOptions,
  TabState,
} from './TabScreenOptions';
import { TabView } from './TabView';
import { TabInFrontContext } from './useTabInFront';

type TabNavigatorProps = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  TabState,
  TabScreenOptions,
  TabEvents,
  TabNavigation
> &
  TabRouterOptions & { TabBar: ComponentType<TabBarProps> };

function TabNavigator({ TabBar, ...props }: TabNavigatorProps) {
  // `TabBar` is taken out first, so the builder gets only the navigator's own options and
  // children.
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    TabState,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    TabScreenOptions,
    TabEvents
  >(TabRouter, props);
  // The context with the front tab's name wraps the bar alone; the screens in `TabView` lie
  // outside it.
  return (
    <NavigationContent>
      <View style={{ flex: 1 }}>
        <TabView descriptors={descriptors} state={state} />
        <TabInFrontContext value={state.routes[state.index]!.name}>
          <TabBar descriptors={descriptors} navigation={navigation} state={state} />
        </TabInFrontContext>
      </View>
    </NavigationContent>
  );
}

/**
 * `ParamListBase` leaves the screen names open: any string passes as a tab's name here.
 */
type TabTypes = {
  ParamList: ParamListBase;
  NavigatorID: string | undefined;
  State: TabState;
  ScreenOptions: TabScreenOptions;
  EventMap: TabEvents;
  NavigationList: Record<string, TabNavigation>;
  Navigator: typeof TabNavigator;
};

/** The screens that the tab bar leads to. */
export const Tab: TypedNavigator<TabTypes> = createNavigatorFactory(TabNavigator)();
