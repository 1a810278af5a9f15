/*
 * Lists the open positions as cards, or offers to sign in to a guest. The query's collection is
 * turned into an array here, and TradeOrderFlashList gets the data together with the loading,
 * retry and empty states.
 */
import type { ReactElement } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ResultSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradePositionList } from '../../core/position/tradePositionListQuery';
import { useTradePositionList } from '../../core/position/useTradePositionList';
import { TradeOrderFlashList } from '../openOrder/TradeOrderFlashList';
import { TradeSignInOffer } from '../openOrder/TradeSignInOffer';
import { TradePositionCell } from './TradePositionCell';

type TradePositionsProps = {
  /**
   * Passed on to each cell as it is; when left out, the cell's own default of true applies.
   */
  allowsMarketChange?: boolean;
  /** Said when there are none. */
  Empty?: ReactElement;
};

/** The user's open positions, the latest first. */
export function TradePositions({ allowsMarketChange, Empty }: TradePositionsProps) {
  const {
    data: positions,
    isError,
    isPending,
    refetch,
  } = useTradePositionList({
    // Spreading makes a new array, so reversing it in place leaves the query's own collection in
    // its order.
    select: (list: TradePositionList) => [...list.values()].reverse(),
  });
  // Stands after the list hook so that both hooks run on every render, for guests too. An early
  // return above either would change the order of hooks.
  if (!useIsLoggedIn()) return <TradeSignInOffer title={t('trade.openPositions.guest.title')} />;
  return (
    <TradeOrderFlashList
      data={positions ?? []}
      Empty={
        Empty ?? (
          <ResultSimple
            testID="TradePositionsEmpty"
            text={t('trade.openPositions.empty.description')}
            title={t('trade.openPositions.empty.title')}
          />
        )
      }
      history={{ tab: 'collateral', subTab: 'collateralPositions' }}
      keyExtractor={({ id }) => id}
      loading={isPending}
      onRetry={isError ? refetch : null}
      renderItem={({ item }) => (
        <TradePositionCell allowsMarketChange={allowsMarketChange} position={item} />
      )}
    />
  );
}
