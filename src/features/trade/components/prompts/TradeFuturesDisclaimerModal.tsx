import { ModalInfo, type ModalProps, ResultInfo, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Says once what trading futures means. */
export function TradeFuturesDisclaimerModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalInfo
      accessibilityLabel={t('trade.futuresDisclaimer.title')}
      onClose={() => onResolve()}
      testID="TradeFuturesDisclaimerModal"
    >
      <ResultSimple
        Result={ResultInfo}
        text={t('trade.futuresDisclaimer.description')}
        title={t('trade.futuresDisclaimer.title')}
      />
    </ModalInfo>
  );
}
