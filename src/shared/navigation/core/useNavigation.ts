import { StackActions, useNavigation as useLibraryNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import type { StackNavigation } from './StackScreenOptions';

/** Outside the screens the library gives its container, which has none of a stack's own ways. */
function withStackActions(container: StackNavigation): StackNavigation {
  const ways = Object.entries(StackActions).map(([name, actionMake]) => [
    name,
    (...args: unknown[]) => container.dispatch(Reflect.apply(actionMake, undefined, args)),
  ]);
  return { ...Object.fromEntries(ways), ...container };
}

/** Leads from the calling screen or sheet to other screens, and back. */
export function useNavigation(): StackNavigation {
  const navigation = useLibraryNavigation<StackNavigation>();
  const isContainer = 'getRootState' in navigation;
  return useMemo(
    () => (isContainer ? withStackActions(navigation) : navigation),
    [isContainer, navigation],
  );
}
