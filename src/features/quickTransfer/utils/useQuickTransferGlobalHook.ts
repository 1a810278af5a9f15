/*
 * Opens the nearby search when the phone is shaken, and also starts the question about transfers
 * left unfinished. Conditions that re-render the hook decide whether it listens at all; the PIN
 * lock, the support chat, the current route and the orientation are read at the moment of the
 * shake, when their latest values count.
 */
import { useEffect } from 'react';
import { pinLockStore } from '#/features/security/core/pin/pinLock';
import { orientationGet } from '#/platform/orientation';
import { SupportModule } from '#/platform/SupportModule';
import { shakeListen } from '#/platform/shake';
import { useAppState } from '#/platform/useAppState';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { modalDismissAll, useStore } from '#/shared/designSystem';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { quickTransferStore } from '../core/quickTransferStore';
import { useQuickTransferLeft } from './useQuickTransferLeft';

/** A shake of the phone looks for people nearby. */
export function useQuickTransferGlobalHook(navigation: NavigationRef): void {
  useQuickTransferLeft();
  const isEnabled = featureIsEnabled(useAppFeatures().quickSend);
  const isLoggedIn = useIsLoggedIn();
  const { appState } = useAppState();
  const disabledShake = useStore(quickTransferStore, (state) => state.disabledShake);
  const isListening = isEnabled && isLoggedIn && appState === 'active' && !disabledShake;

  useEffect(() => {
    if (!isListening) return;
    // The returned function is the effect's cleanup: it ends the listening when one of the
    // conditions turns false or the hook unmounts.
    return shakeListen(() => {
      // A screen that nobody sees must not tell others where the phone is.
      if (pinLockStore.getState().isLocked || SupportModule.chatIsPresented()) return;
      if (navigation.getCurrentRoute()?.name === 'Highlights') return;
      if (orientationGet() !== 'portrait') return;
      // Open sheets go first, so that none is left over the new screen.
      modalDismissAll();
      navigation.navigate('QuickTransferShake');
    });
  }, [isListening, navigation]);
}
