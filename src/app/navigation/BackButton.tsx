import { useEffect } from 'react';
import { backButtonListen } from '#/platform/backButton';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';

/**
 * The phone's back button leaves the screen in front; on the first one it leaves the app. It stands
 * before the screens, so that theirs are asked first.
 */
export function BackButton({ navigation }: { navigation: NavigationRef }) {
  useEffect(
    () =>
      backButtonListen(() => {
        if (!navigation.isReady() || !navigation.canGoBack()) return false;
        navigation.goBack();
        return true;
      }),
    [navigation],
  );
  return null;
}
