/*
 * Offers the ways to send a cryptocurrency out: to an address, or through P2P where that feature
 * is on. Picking a row resolves the modal and opens the matching flow, while closing it rejects.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Users from 'lucide-react-native/icons/users';
import Wallet from 'lucide-react-native/icons/wallet';
import {
  Icon,
  type IconDrawing,
  IconFramed,
  Modal,
  type ModalProps,
  Row,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useWithdrawalNavigation } from '../utils/useWithdrawalNavigation';

/** Asks which way a cryptocurrency should leave; the payload is its ticker. */
export function LiteWithdrawModal({ onReject, onResolve, payload: ticker }: ModalProps<string>) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const withdrawal = useWithdrawalNavigation();

  // `way` picks the texts and the test id: 'p2p' gives `liteWithdrawModal.p2p.title` and
  // `LiteWithdrawModal/p2p`. A new way therefore needs its own translations under the same
  // pattern.
  const wayRender = (way: 'address' | 'p2p', drawing: IconDrawing, open: () => void) => (
    <Row
      onPress={() => {
        // The modal is resolved before the next flow opens, so its caller is answered first.
        onResolve();
        open();
      }}
      testID={`LiteWithdrawModal/${way}`}
    >
      <IconFramed Icon={drawing} />
      <Row.TextBlock
        subTitle={t(`liteWithdrawModal.${way}.text`, { ticker })}
        title={t(`liteWithdrawModal.${way}.title`)}
      />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
  // The address way is offered regardless of features. It goes through `useWithdrawalNavigation`
  // instead of navigating directly, while P2P is opened straight away with the ticker.
  return (
    <Modal onClose={onReject} testID="LiteWithdrawModal">
      <Modal.Content>
        <Modal.Title>{t('liteWithdrawModal.title', { ticker })}</Modal.Title>
        {wayRender('address', Wallet, () => withdrawal.handlePress(ticker))}
        {featureIsEnabled(features.p2p) &&
          wayRender('p2p', Users, () => navigation.navigate('P2P', { ticker }))}
      </Modal.Content>
    </Modal>
  );
}
