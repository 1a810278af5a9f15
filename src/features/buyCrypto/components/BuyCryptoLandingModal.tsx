/*
 * Presents a short introduction to buying crypto: a title, three lines with icons and one button.
 * The button resolves the modal, while closing it rejects, so whoever presents it can tell a start
 * from a dismissal. No state is held between the two.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Zap from 'lucide-react-native/icons/zap';
import { View } from 'react-native';
import {
  ButtonSimple,
  type Color,
  type IconDrawing,
  IconFramed,
  Modal,
  type ModalProps,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { buyCryptoCaptureLandingClick } from '../utils/buyCryptoCapture';

type BuyCryptoLandingAboutCellProps = { color: Color; Icon: IconDrawing; text: string };

/**
 * Shares one layout among the three lines, so they differ only in colour, icon and text.
 */
function BuyCryptoLandingAboutCell({ color, Icon, text }: BuyCryptoLandingAboutCellProps) {
  return (
    <View style={styles.cell}>
      <IconFramed color={color} Icon={Icon} size={32} />
      <Text style={styles.text} variant="h4-marketing">
        {text}
      </Text>
    </View>
  );
}

/** Introduces the buy tab, once. */
export function BuyCryptoLandingModal({ onReject, onResolve }: ModalProps) {
  // Only the button passes through here: a dismissal goes to `onReject` and isn't captured as a
  // click. The capture comes first, before the presenter is told to go on.
  const start = () => {
    buyCryptoCaptureLandingClick();
    onResolve();
  };
  return (
    <Modal onClose={onReject} testID="BuyCryptoLandingModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t('buyCrypto.landing.title')}</Modal.Title>
        <BuyCryptoLandingAboutCell
          color="accentBlue"
          Icon={CreditCard}
          text={t('buyCrypto.landing.methods')}
        />
        <BuyCryptoLandingAboutCell
          color="accentViolet"
          Icon={ReceiptText}
          text={t('buyCrypto.landing.fee')}
        />
        <BuyCryptoLandingAboutCell
          color="accentGreen"
          Icon={Zap}
          text={t('buyCrypto.landing.fast')}
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={start}
          testID="BuyCryptoLandingStart"
          text={t('buyCrypto.landing.button')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * `flex: 1` gives the text the width left beside the icon, so that a long translation wraps within
 * the cell.
 */
const styles = Styles.create({
  content: { gap: SPACE.l, paddingBottom: SPACE.s },
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  text: { flex: 1 },
});
