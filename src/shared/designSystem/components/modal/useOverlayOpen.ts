import { type RefObject, use, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import type { View } from 'react-native';
import { elementSize } from '#/platform/elementSize';
import { pressContinue } from '#/platform/touchPause';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { ModalProviderSingleContext } from '../../store/modal/ModalProviderContext';
import { useFocusPlace } from './useFocusPlace';

/**
 * Whether an overlay is to be seen: from just after its first drawing, so that it moves in, until
 * the user closes it or its answer is known. `onClose` runs once, when a closed overlay has left.
 */
export function useOverlayOpen(overlay: RefObject<View | null>, onClose: () => void) {
  const single = use(ModalProviderSingleContext);
  const [isEntered, setIsEntered] = useState(false);
  const [isClosing, setIsClosing] = useState(false);

  useLayoutEffect(() => {
    // Measuring makes the browser take note of the place from which the overlay comes.
    elementSize(overlay.current);
    setIsEntered(true);
  }, [overlay]);

  useFocusPlace(overlay);

  const finish = useEffectEvent(() => {
    single?.markLeft();
    onClose();
  });
  useEffect(() => {
    if (isClosing) {
      const timer = setTimeout(
        pressContinue(() => finish()),
        MODAL_CLOSE_DURATION,
      );
      return () => clearTimeout(timer);
    }
  }, [isClosing]);

  const isOpen = isEntered && !isClosing && !single?.isSettled;
  return {
    isOpen,
    pointerEvents: isOpen ? 'auto' : 'none',
    close: () => setIsClosing(true),
  } as const;
}
