/*
 * Asks a yes-or-no question and reports the answer through the two modal callbacks. It sends
 * nothing itself: whoever presents it has to act on the result.
 */
import Landmark from 'lucide-react-native/icons/landmark';
import { View } from 'react-native';
import { ButtonSimple, Icon, Modal, type ModalProps, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Asks whether to open the markets of traditional finance to the account. */
export function TradFiEnableModal({ onReject, onResolve }: ModalProps) {
  // Closing counts as a refusal and the button as consent. The button's handler is wrapped so that
  // the press event doesn't become the resolved value.
  return (
    <Modal isConfirmation onClose={onReject} testID="TradFiEnableModal">
      <Modal.Content>
        <View style={styles.column}>
          <Icon Icon={Landmark} color="textHead" size={32} />
          <Modal.Title style={styles.text}>{t('trade.tradFiEnableModal.title')}</Modal.Title>
          <Modal.Text style={styles.text}>{t('trade.tradFiEnableModal.text')}</Modal.Text>
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="EnableTradFi"
          text={t('trade.tradFiEnableModal.button')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  column: { alignItems: 'center', gap: 8 },
  text: { textAlign: 'center' },
});
