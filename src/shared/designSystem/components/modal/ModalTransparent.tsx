import { type ReactNode, use, useRef } from 'react';
import { View } from 'react-native';
import { keysAreUsed } from '#/platform/focus';
import { Styles } from '../../core/style/Styles';
import { ModalProviderSingleContext } from '../../store/modal/ModalProviderContext';
import { modalStoreHasModal } from '../../store/modal/modalStore';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { overlayTransition } from './sheetMotion';
import { useModalBackHandler } from './useModalBackHandler';
import { useOverlayOpen } from './useOverlayOpen';

type ModalTransparentProps = {
  /** What screen readers call the overlay. */
  accessibilityLabel?: string;
  children: ReactNode;
  /** Called when the overlay went away while its modal was still presented. */
  onClose: () => void;
  stackAnimation?: 'fade' | 'none';
};

/** A modal without a sheet: its children fill the window over whatever lies beneath. */
export function ModalTransparent({
  accessibilityLabel,
  children,
  onClose,
  stackAnimation = 'fade',
}: ModalTransparentProps) {
  const single = use(ModalProviderSingleContext);
  if (!single) throw new Error('ModalTransparent can only be used inside ModalProvider');
  const overlay = useRef<View>(null);
  const leave = () => {
    if (modalStoreHasModal(single.id)) onClose();
  };
  const { isOpen, pointerEvents, close } = useOverlayOpen(overlay, leave);
  // While it fades away, the next key would still go to it.
  useModalBackHandler(() => (keysAreUsed() ? leave() : close()), true);
  useTouchPause(overlay, null, TouchPause.Moving);

  return (
    <View
      ref={overlay}
      aria-label={accessibilityLabel}
      aria-modal
      pointerEvents={pointerEvents}
      role="dialog"
      style={[
        Styles.absoluteFill,
        { opacity: isOpen ? 1 : 0, outlineStyle: 'solid', outlineWidth: 0 },
        stackAnimation === 'fade' && overlayTransition('opacity', isOpen),
      ]}
      tabIndex={-1}
    >
      {children}
    </View>
  );
}
