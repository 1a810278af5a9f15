/*
 * Draws a row that opens a modal listing a tier's ways to pay, each with its daily limit. The tier
 * travels as the modal's payload, so the modal makes no request of its own.
 */
import Info from 'lucide-react-native/icons/info';
import {
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  Row,
  RowSimple,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { KycTier } from '../../core/kycTier';

/**
 * Name and ticker form the key together, because one way to pay may come in several currencies.
 * Only `onReject` is used, as the modal has no answer to give.
 */
function KycTierPaymentInfoModal({ payload: { tier }, onReject }: ModalProps<{ tier: KycTier }>) {
  return (
    <ModalInfo
      onClose={onReject}
      testID="KycTierPaymentInfoModal"
      text={t('kyc.tier.paymentLimits')}
      title={t('kyc.tier.paymentInfo')}
    >
      {tier.payments?.map(({ name, ticker, dailyLimit }) => (
        <RowSimple key={`${name}/${ticker}`} text={formatMoney(dailyLimit, ticker)} title={name} />
      ))}
    </ModalInfo>
  );
}

/** Leads to the ways to pay that a tier opens. */
export function KycTierPaymentInfo({ tier }: { tier: KycTier }) {
  // The promise of the modal is discarded with `void`, since nothing here waits for it to close.
  const styles = useStyles(sheet);
  return (
    <Row
      onPress={() => void modalPresent(KycTierPaymentInfoModal, { tier })}
      style={styles.row}
      testID="KycTierPaymentInfo"
    >
      <Row.Title color="textHead">{t('kyc.tier.paymentInfo')}</Row.Title>
      <Icon Icon={Info} size={16} />
    </Row>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    paddingHorizontal: SPACE.m,
  },
}));
