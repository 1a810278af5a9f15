import { use, useEffect, useEffectEvent } from 'react';
import { backButtonListen } from '#/platform/backButton';
import { ModalProviderSingleContext } from '../../store/modal/ModalProviderContext';

/**
 * Takes every press of the back button while an overlay is mounted, and closes the overlay when it
 * may be closed, unless its modal is set aside. The overlay keeps its place among others, whatever
 * changes.
 */
export function useModalBackHandler(close: () => void, isClosable: boolean): void {
  const isAside = use(ModalProviderSingleContext)?.isAside;
  const onBack = useEffectEvent(() => {
    if (isAside) return false;
    if (isClosable) close();
    return true;
  });
  useEffect(() => backButtonListen(onBack, { isOverlay: true }), []);
}
