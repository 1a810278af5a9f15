/*
 * Offers the price steps by which a market's order book can be grouped and stores the chosen one.
 * The options depend on the market and on a reference price taken from its current depth, so they
 * can change while the dialog is open. The step in force comes from useAggregation and marks the
 * selected option by its key.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeAggregationOptions } from '../../core/orderBook/tradeAggregationOptions';
import type { TradeDepthCache } from '../../core/orderBook/tradeDepthCache';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { useDepth } from '../../core/orderBook/useDepth';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { GridOption } from '../chart/GridOption';
import { OptionGrid } from '../chart/OptionGrid';

/** The best ask: rounded up to the step in force, so that this step stays among the options. */
function selectReferencePrice({ asks, bids }: TradeDepthCache): string | undefined {
  // The first entry of a row is its price. With no asks the best bid takes over, and with both
  // sides empty the result is undefined.
  return (asks.rows[0] ?? bids.rows[0])?.[0];
}

/** Chooses by which price step a market's order book is grouped. */
export function DepthAggregationModal({
  onReject,
  onResolve,
  payload: market,
}: ModalProps<MarketMeta, void>) {
  const { value } = useAggregation(market);
  // Until a price is known, '0' is used, so the options can be worked out before the depth has
  // arrived.
  const { data: price = '0' } = useDepth(market, { select: selectReferencePrice });
  return (
    <Modal onClose={onReject} testID="DepthAggregationModal">
      <Modal.Content>
        <Modal.Title>{t('trade.depth.aggregation.title')}</Modal.Title>
        <OptionGrid columns={3}>
          {tradeAggregationOptions(market, price).map(({ key, label }) => (
            <GridOption
              isSelected={key === value}
              key={key}
              onPress={() => {
                // The step is stored under this market's name, so other markets keep theirs. This
                // comes before the dialog resolves, so that whoever waits for it can already read
                // the new step.
                tradeStoreActions().setAggregation(market.market, key);
                onResolve();
              }}
              title={label}
            />
          ))}
        </OptionGrid>
      </Modal.Content>
    </Modal>
  );
}
