import type {
  Descriptor,
  NavigationHelpers,
  NavigationProp,
  ParamListBase,
  RouteProp,
  TabActionHelpers,
  TabNavigationState,
} from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';
import type { PressableProps } from '#/shared/designSystem/components/pressable/Pressable';

/** What the tab bar gives the button of a tab; `children` is its label. */
export type TabBarButtonProps = Omit<PressableProps, 'children'> & { children?: ReactNode };

/** What a tab screen tells its navigator about itself. */
export type TabScreenOptions = {
  title?: string;
  tabBarButton?: ComponentType<TabBarButtonProps>;
};

export type TabEvents = {
  tabPress: { data: undefined; canPreventDefault: true };
  tabLongPress: { data: undefined };
};

export type TabState = TabNavigationState<ParamListBase>;

export type TabNavigation = NavigationProp<
  ParamListBase,
  string,
  string | undefined,
  TabState,
  TabScreenOptions,
  TabEvents
> &
  TabActionHelpers<ParamListBase>;

export type TabDescriptors = Record<
  string,
  Descriptor<TabScreenOptions, TabNavigation, RouteProp<ParamListBase>>
>;

/** What the navigator gives the component that draws its bar. */
export type TabBarProps = {
  state: TabState;
  descriptors: TabDescriptors;
  navigation: NavigationHelpers<ParamListBase, TabEvents> & TabActionHelpers<ParamListBase>;
};
