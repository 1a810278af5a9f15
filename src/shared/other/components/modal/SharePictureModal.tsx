/*
 * Joins the parts of `ModalShare` to the state that `useModalShare` returns. The filter sets the
 * orientation, the hook answers with a source for it, and the same source goes to the image and
 * the buttons, so what is seen is what is shared. The caller runs the hook and owns the amount
 * setting.
 */
import { BinaryControlSimple, Checkbox, LoadFailed, Modal, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalShare } from './ModalShare';
import type { useModalShare } from './useModalShare';

type SharePictureModalProps = {
  /** For a picture that names money only if the user wants that. */
  amount?: { isShown: boolean; onToggle: (isShown: boolean) => void };
  fileName: string;
  /**
   * Also called after a successful share, which closes the sheet; saving leaves it open.
   */
  onClose: () => void;
  picture: ReturnType<typeof useModalShare>;
  testID: string;
  title: string;
};

/** Shows a picture in the shape that the user chooses, and hands it on. */
export function SharePictureModal(props: SharePictureModalProps) {
  const { amount, fileName, onClose, picture, testID, title } = props;
  // `hasFailed` is true only while there is no source, so the failure notice never takes the place
  // of a picture that could still be shown.
  const { hasFailed, orientation, retry, setOrientation, source } = picture;
  return (
    <ModalShare onClose={onClose} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{title}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {hasFailed ? (
          <LoadFailed onRetry={retry} title={t('modalShare.failed')} />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
        {amount && (
          <BinaryControlSimple
            Control={Checkbox}
            onValueChange={amount.onToggle}
            size="l"
            testID="ShareAmount"
            text={t('modalShare.amount')}
            value={amount.isShown}
          />
        )}
      </Modal.Content>
      <ModalShare.Buttons fileName={fileName} onDidShare={onClose} source={source} />
    </ModalShare>
  );
}
