/*
 * Applies the session from the route's cookies, then resets the navigation to the home tab, so
 * that going back can't lead here again. A failure is shown as text in place of the loading state.
 */
import { useEffect, useState } from 'react';
import { Screen, ScreenStateLoading, Text } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { e2eSessionApply } from '../core/e2eSessionApply';

/** Signs the app in for an end-to-end test. */
export function E2eSessionScreen() {
  const navigation = useNavigation();
  const cookies = useRoute<'E2eSession'>().params?.cookies;
  const [error, setError] = useState<string | null>(null);

  useEffect(() => {
    // Turns false on unmount or when other cookies arrive, so a late answer to an old attempt
    // neither navigates nor shows its error.
    let isCurrent = true;
    setError(null);
    e2eSessionApply(cookies).then(
      () => {
        if (!isCurrent) return;
        const home = { name: 'Tabs', params: { screen: 'Home' } } as const;
        navigation.reset({ index: 0, routes: [home] });
      },
      (reason) => {
        if (isCurrent) setError(String(reason));
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [cookies, navigation]);

  if (error === null) return <ScreenStateLoading />;
  return (
    <Screen>
      <Screen.Content>
        <Text testID="E2eSessionError">{error}</Text>
      </Screen.Content>
    </Screen>
  );
}
