import { useEffect } from 'react';
import { Screen, ScreenTab } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertScreenContent } from '../components/ConvertScreenContent';
import type { ConvertRouteParams } from '../core/ConvertRouteParams';

/**
 * A tab keeps its parameters, but a top-up ends when the user goes to another tab: the next
 * conversion is a plain one again, for the main balance. A screen that only covers the tab, as a
 * deposit of what is lacking does, belongs to the top-up.
 */
function useTopUpEnd(): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  useEffect(
    () =>
      navigation.addListener('state', () => {
        const { index, routes } = navigation.getState();
        const left = routes.find((route, at) => route.key === key && at !== index);
        const { flow, source }: ConvertRouteParams = left?.params ?? {};
        if (flow || source) navigation.setParams({ flow: undefined, source: undefined });
      }),
    [key, navigation],
  );
}

/** The tab of the pro app. */
export function ConvertScreenTab() {
  useTopUpEnd();
  return <ConvertScreenContent Screen={ScreenTab} />;
}

/** The same for the lite app, which has no such tab. */
export function ConvertScreenStack() {
  return <ConvertScreenContent Screen={Screen} />;
}
