/*
 * Shows the invitation link as a QR code with a button that shares it. The payload is the link
 * itself, and sharing leaves the sheet open, so the link can be sent several times before the user
 * closes it.
 */
import { linkShare } from '#/platform/linkShare';
import {
  ButtonSimple,
  clipboardWrite,
  Modal,
  type ModalProps,
  QRCode,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The user's invitation, to scan or to send. Dismissing it rejects. */
export function ReferralShareModal({ onReject, payload: link }: ModalProps<string>) {
  const share = async () => {
    // When linkShare answers that it didn't share, the link goes to the clipboard instead.
    if (!(await linkShare(link))) await clipboardWrite(link);
  };
  return (
    <Modal onClose={onReject} testID="ReferralShareModal">
      <Modal.Content>
        <Modal.Title>{t('referral.InviteFriends.title')}</Modal.Title>
        <Modal.Text>{t('referral.InviteFriends.description')}</Modal.Text>
        <QRCode data={link} size={160} style={{ alignSelf: 'center', marginTop: SPACE.l }} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={share}
          testID="Share"
          text={t('referral.InviteFriends.button.share')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
