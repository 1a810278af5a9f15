/*
 * Holds the explanatory dialogs for delisting, high risk and high volatility, built on one shared
 * warning layout. The exported modals supply the icon and texts and pass on `onResolve`, which
 * closing the dialog calls. Only the delisting one takes a payload, because its text and icon
 * depend on the market.
 */
import type { ReactNode } from 'react';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import { ModalInfo, type ModalProps, ResultWarning } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';

type WarningProps = Pick<ModalProps, 'onResolve'> & {
  closeTitle?: string;
  icon: ReactNode;
  testID: string;
  text: string;
  title: string;
};

/**
 * `onResolve` is wrapped so that it is called without arguments, whatever the close handler
 * receives. The title is also the dialog's accessibility label. Without `closeTitle`, `ModalInfo`
 * gets undefined as its close text.
 */
function WarningModal({ closeTitle, icon, onResolve, testID, text, title }: WarningProps) {
  return (
    <ModalInfo
      accessibilityLabel={title}
      closeText={closeTitle}
      onClose={() => onResolve()}
      testID={testID}
    >
      <ResultWarning>
        {icon}
        <ResultWarning.Title>{title}</ResultWarning.Title>
        <ResultWarning.Text>{text}</ResultWarning.Text>
      </ResultWarning>
    </ModalInfo>
  );
}

export function TradeDelistModal({
  onResolve,
  payload: { market },
}: ModalProps<{ market: MarketMeta }>) {
  // The description prints `delistAt` as a date, read as seconds, so the modal must be opened only
  // for a market that has one. The strip that presents it makes the same check.
  if (!market.delistAt) captureUnreachable('TradeDelistModal shown for market with no delisted at');
  return (
    <WarningModal
      closeTitle={t('trade.tradeDelistModal.accept')}
      icon={<MarketIcon market={market} size={64} />}
      onResolve={onResolve}
      testID="TradeDelistModal"
      text={t('trade.tradeDelistModal.description', {
        delistAt: dateFormatSeconds(market.delistAt),
        market: formatMarket(market.market),
      })}
      title={t('trade.tradeDelistModal.title')}
    />
  );
}

export function TradeHighRiskModal({ onResolve }: ModalProps) {
  return (
    <WarningModal
      icon={<ResultWarning.Icon color="accentRed" />}
      onResolve={onResolve}
      testID="TradeHighRiskModal"
      text={t('highRiskModal.description')}
      title={t('trade.highRisk.title')}
    />
  );
}

export function TradeHighVolatilityModal({ onResolve }: ModalProps) {
  return (
    <WarningModal
      icon={<ResultWarning.Icon />}
      onResolve={onResolve}
      testID="TradeHighVolatilityModal"
      text={t('highVolatilityModal.description')}
      title={t('trade.highVolatility.title')}
    />
  );
}
