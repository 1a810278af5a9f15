import { ModalInfo, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Explains why the exchange may close a position that wins. */
export function TradeAdlInfoModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalInfo
      onClose={onResolve}
      testID="TradeAdlInfoModal"
      text={t('trade.adl.text')}
      title={t('trade.adl.title')}
    />
  );
}
