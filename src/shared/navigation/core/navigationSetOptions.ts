import type { NavigationState } from '@react-navigation/native';
import { navigationOptionsMake } from './navigationOptions';
import type { StackScreenOptions } from './StackScreenOptions';

/** Any navigation object whose screen has options. */
export type NavigationWithOptions = {
  getState: () => Pick<NavigationState, 'type'> | undefined;
  setOptions: (options: StackScreenOptions) => void;
};

/** Changes the options of a screen; they last until set again. */
export function navigationSetOptions(
  navigation: NavigationWithOptions,
  options: StackScreenOptions,
): void {
  const isStack = navigation.getState()?.type === 'stack';
  navigation.setOptions(isStack ? navigationOptionsMake(options) : options);
}
