import { useEffect, useEffectEvent } from 'react';
import { backButtonListen } from '#/platform/backButton';

/**
 * Takes every press of the back button while an overlay is mounted, and closes the overlay when it
 * may be closed. The overlay keeps its place among others, whatever changes.
 */
export function useModalBackHandler(close: () => void, isClosable: boolean): void {
  const onBack = useEffectEvent(() => {
    if (isClosable) close();
    return true;
  });
  useEffect(() => backButtonListen(onBack, { isOverlay: true }), []);
}
