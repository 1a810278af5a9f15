/*
 * Gathers the share sheet and its parts under one name: the root wraps its children in a `Modal`,
 * and the filter, image and buttons hang on it as properties.
 */
import type { ReactNode } from 'react';
import { Modal } from '#/shared/designSystem';
import { ModalShareButtons } from './ModalShareButtons';
import { ModalShareImage } from './ModalShareImage';
import { ModalShareOrientationFilter } from './ModalShareOrientationFilter';

type ModalShareProps = { children?: ReactNode; onClose: () => void; testID?: string };

/** The sheet of modals that show a picture to share. */
function ModalShareRoot(props: ModalShareProps) {
  // The props are spread last, so a caller's `testID` replaces the default one.
  return (
    <Modal testID="ModalShare" {...props}>
      {props.children}
    </Modal>
  );
}

export const ModalShare = Object.assign(ModalShareRoot, {
  OrientationFilter: ModalShareOrientationFilter,
  Image: ModalShareImage,
  Buttons: ModalShareButtons,
});
