/*
 * Builds the app's stack navigator on React Navigation: the library keeps the routes and turns
 * them into descriptors, while StackView draws and animates them. State flows down from
 * useNavigationBuilder to the view, and the view's transition reports flow back as navigation
 * events.
 */
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  type StackRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import type {
  LibraryStackNavigation,
  StackEvents,
  StackScreenOptions,
} from '../../core/StackScreenOptions';
import { StackView } from './StackView';
import { stackRouter } from './stackRouter';

type State = StackNavigationState<ParamListBase>;

type StackNavigatorProps = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  State,
  StackScreenOptions,
  StackEvents,
  LibraryStackNavigation
> &
  StackRouterOptions;

/**
 * The props go whole to the builder, which takes both the screens and the router's options from
 * them. Each event carries the key of one route as its target, so the two screens of a transition
 * are told separately, each with its own closing flag.
 */
function StackNavigator(props: StackNavigatorProps) {
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    State,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    StackScreenOptions,
    StackEvents
  >(stackRouter, props);
  return (
    <NavigationContent>
      <StackView
        descriptors={descriptors}
        onTransition={(type, target, closing) =>
          navigation.emit({ type, target, data: { closing } })
        }
        state={state}
      />
    </NavigationContent>
  );
}

/**
 * Tells the library's types which params, options, events and navigation object the screens of
 * this stack get.
 */
type StackTypes = {
  ParamList: ParamListBase;
  NavigatorID: string | undefined;
  State: State;
  ScreenOptions: StackScreenOptions;
  EventMap: StackEvents;
  NavigationList: Record<string, LibraryStackNavigation>;
  Navigator: typeof StackNavigator;
};

/** A stack of screens that slide over each other as on a phone. */
export const Stack: TypedNavigator<StackTypes> = createNavigatorFactory(StackNavigator)();
