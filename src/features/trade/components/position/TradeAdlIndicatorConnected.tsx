import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { ModalInfo, type ModalProps, modalPresent, Pressable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradePositionSide } from '../../core/position/TradePositionSide';
import {
  tradeAdlQuantileForPosition,
  tradeAdlQuantileQuery,
} from '../../core/position/tradeAdlQuantileQuery';
import { TRADE_ADL_LEVELS, TradeAdlIndicator } from './TradeAdlIndicator';

/** Explains why the exchange may close a position that wins. */
function TradeAdlInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      onClose={onResolve}
      testID="TradeAdlInfoModal"
      text={t('trade.adl.text')}
      title={t('trade.adl.title')}
    />
  );
}

type TradeAdlIndicatorConnectedProps = {
  /** The market's name on the trade socket. */
  market: string;
  positionAmount: string;
  positionSide: TradePositionSide;
};

/** How near a position is to being closed for others; a press explains it. */
export function TradeAdlIndicatorConnected({
  market,
  positionAmount,
  positionSide,
}: TradeAdlIndicatorConnectedProps) {
  const { data } = useQueryRealtime(tradeAdlQuantileQuery(), {
    select: (quantiles) =>
      tradeAdlQuantileForPosition(quantiles, market, positionSide, positionAmount),
  });
  return (
    <Pressable
      accessibilityLabel={
        data == null
          ? t('trade.adl.title')
          : t('trade.adl.level', { level: data, max: TRADE_ADL_LEVELS })
      }
      isControl
      onPress={() => {
        void modalPresent(TradeAdlInfoModal);
      }}
      testID="TradeAdlIndicator"
    >
      <TradeAdlIndicator value={data} />
    </Pressable>
  );
}
