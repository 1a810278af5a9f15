import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ResultEmpty, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradePositionList } from '../../core/position/tradePositionListQuery';
import { useTradePositionList } from '../../core/position/useTradePositionList';
import { TradeOrderFlashList } from '../openOrder/TradeOrderFlashList';
import { TradeSignInOffer } from '../openOrder/TradeSignInOffer';
import { TradePositionCell } from './TradePositionCell';

type TradePositionsProps = {
  /** Only this market's positions. */
  market?: MarketMeta | null;
  allowsMarketChange?: boolean;
  /** Said when there are none. */
  Empty?: ReactElement;
  style?: StyleProp<ViewStyle>;
};

/** The user's open positions, the latest first. */
export function TradePositions({ market, allowsMarketChange, Empty, style }: TradePositionsProps) {
  const { t } = useTranslation();
  const {
    data: positions,
    isError,
    isPending,
    refetch,
  } = useTradePositionList({
    select: (list: TradePositionList) =>
      [...list.values()]
        .filter((position) => !market || position.market === market.tradeMarketName)
        .reverse(),
  });
  if (!useIsLoggedIn()) return <TradeSignInOffer title={t('trade.openPositions.guest.title')} />;
  return (
    <TradeOrderFlashList
      data={(!isError && positions) || []}
      Empty={
        Empty ?? (
          <ResultSimple
            Result={ResultEmpty}
            testID="TradePositionsEmpty"
            text={t('trade.openPositions.empty.description')}
            title={t('trade.openPositions.empty.title')}
          />
        )
      }
      keyExtractor={({ id }) => String(id)}
      loading={isPending}
      onRetry={isError ? refetch : null}
      renderItem={({ item }) => (
        <TradePositionCell allowsMarketChange={allowsMarketChange} position={item} />
      )}
      style={style}
    />
  );
}
