/*
 * Offers two buttons, each of which resolves with the mode it stands for; closing the modal
 * rejects instead. It changes no mode itself: whoever opened it has to act on the answer, also
 * when that is `Pro`, the presentation the user is already in.
 */
import { ButtonSecondary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { LiteAppMode } from './liteStore';

/** Asks a user who came from the lite history which presentation to go on in. */
export function LiteHistoryProReturnModal({
  onReject,
  onResolve,
}: ModalProps<undefined, LiteAppMode>) {
  return (
    <Modal onClose={onReject} testID="LiteHistoryProReturnModal">
      <Modal.Content>
        <Modal.Title>{t('liteHistory.proReturn.title')}</Modal.Title>
        <Modal.Text>{t('liteHistory.proReturn.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve(LiteAppMode.Lite)}
          testID="SwitchToLite"
          text={t('liteHistory.proReturn.switch')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => onResolve(LiteAppMode.Pro)}
          testID="StayInPro"
          text={t('liteHistory.proReturn.stay')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
