import {
  ButtonPrimary,
  Modal,
  type ModalProps,
  ResultSimple,
  ResultSuccess,
  SPACE,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ConvertHistoryItem } from '../../core/api/conversions';
import type { ConvertBalance } from '../../core/convertBalance';
import { ConvertSuccessAmount } from './convertFigures';

type ConvertSuccessPayload = { balance: ConvertBalance; conversion: ConvertHistoryItem };

export function ConvertSuccessModal({ onResolve, payload }: ModalProps<ConvertSuccessPayload>) {
  const { giveAmount, giveTicker, receiveAmount, receiveTicker } = payload.conversion;
  const { t } = useTranslation();
  return (
    <Modal onClose={onResolve} testID="Convert/SuccessModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <ResultSimple
          Result={ResultSuccess}
          text={t(`convert.success.text.${payload.balance}`, { ticker: receiveTicker })}
          title={t('convert.success.title')}
        />
        <ConvertSuccessAmount
          amount={formatAmount(giveAmount, { currency: giveTicker, currencyIsShown: true })}
          label={t('convert.success.gave')}
          testID="Convert/SuccessModal/give"
        />
        <ConvertSuccessAmount
          amount={formatAmount(receiveAmount, { currency: receiveTicker, currencyIsShown: true })}
          label={t('convert.success.received')}
          testID="Convert/SuccessModal/receive"
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose Button={ButtonPrimary} title={t('convert.success.done')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
