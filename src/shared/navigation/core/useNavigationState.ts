import {
  type NavigationState,
  useNavigationState as useLibraryNavigationState,
} from '@react-navigation/native';

/** A value derived from the state of the enclosing navigator; draws again when the value changes. */
export function useNavigationState<Value>(selector: (state: NavigationState) => Value): Value {
  return useLibraryNavigationState(selector);
}
