/*
 * Shows an informational modal about futures whose closing resolves it, so there is no refusal to
 * handle; remembering that it was shown is left to the code that presents it.
 */
import { ModalInfo, type ModalProps, ResultInfo, ResultSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Says once what trading futures means. */
export function TradeFuturesDisclaimerModal({ onResolve }: ModalProps) {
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
