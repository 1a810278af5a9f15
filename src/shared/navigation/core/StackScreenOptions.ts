import type {
  NavigationProp,
  ParamListBase,
  StackActionHelpers,
  StackNavigationState,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { HeaderScope } from './HeaderScope';
import type { RouteActions } from './routes';

type StackHeaderPartProps = { canGoBack: boolean; tintColor?: string };

/** A part of the header: drawn by a function, or left out. */
type StackHeaderPart = ((props: StackHeaderPartProps) => ReactNode) | null;

export type StackAnimation = 'default' | 'fade' | 'none' | 'slide_from_bottom' | 'slide_from_right';

/** What a screen tells the root stack about itself. */
export type StackScreenOptions = {
  animation?: StackAnimation;
  contentStyle?: StyleProp<ViewStyle>;
  headerBackground?: StackHeaderPart;
  headerBackgroundContainerStyle?: StyleProp<ViewStyle>;
  /** False takes away the back button that a header without a left part has. */
  headerBackVisible?: boolean;
  headerLeft?: StackHeaderPart;
  headerRight?: StackHeaderPart;
  /** The contexts of the screen, for the header's parts. */
  headerScope?: HeaderScope;
  headerShadowVisible?: boolean;
  headerShown?: boolean;
  headerStyle?: StyleProp<ViewStyle>;
  headerTintColor?: string;
  headerTitle?: string | StackHeaderPart;
  headerTitleAlign?: 'center' | 'left';
  headerTitleStyle?: StyleProp<TextStyle>;
  /** The header lies over the content instead of above it. */
  headerTransparent?: boolean;
  /** A transparent one leaves the screen beneath in sight. */
  presentation?: 'card' | 'modal' | 'transparentModal';

  // A browser has no use for these: they are for a phone's own stack.
  fullScreenGestureEnabled?: boolean;
  gestureEnabled?: boolean;
  headerBackButtonDisplayMode?: 'default' | 'minimal';
  headerBackButtonMenuEnabled?: boolean;
  orientation?: 'default' | 'portrait_up';
  scrollEdgeEffects?: { top?: 'soft' };
};

export type StackEvents = {
  transitionStart: { data: { closing: boolean } };
  transitionEnd: { data: { closing: boolean } };
};

/** What the library hands to a screen of the stack: it takes any text for a route's name. */
export type LibraryStackNavigation = NavigationProp<
  ParamListBase,
  string,
  string | undefined,
  StackNavigationState<ParamListBase>,
  StackScreenOptions,
  StackEvents
> &
  StackActionHelpers<ParamListBase>;

/** What screens navigate with. */
export type StackNavigation = Omit<LibraryStackNavigation, keyof RouteActions> & RouteActions;
