import type { Descriptor, ParamListBase, RouteProp } from '@react-navigation/native';
import type { LibraryStackNavigation, StackScreenOptions } from '../../core/StackScreenOptions';

/** A route of the stack with its options, and the way to draw it. */
export type StackDescriptor = Descriptor<
  StackScreenOptions,
  LibraryStackNavigation,
  RouteProp<ParamListBase>
>;
