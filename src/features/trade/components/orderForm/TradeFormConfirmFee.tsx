/*
 * Draws the estimated fee line of an order. What the fee is worked out from is settled first: if
 * tradeFormFeePrice names a side of the order book, the offers of that side are read and handed
 * down, otherwise the order and the market's fee rates have to do. Offers are held back while the
 * depth query is being renewed, so the estimate doesn't rest on old ones.
 */
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import { t } from '#/shared/localization/t';
import { tradeDepthNowQuery } from '../../core/orderBook/tradeDepthNowQuery';
import type { TradeOffers } from '../../core/orderBook/tradeOffers';
import { useTradeOffersNow } from '../../core/orderBook/useTradeOffers';
import type { Side } from '../../core/Side';
import {
  type TradeFormFeeOrder,
  tradeFormFeeEstimate,
  tradeFormFeePrice,
} from '../../utils/orderForm/tradeFormFeeEstimate';
import { tradeFormFeeEstimateFormat } from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';

type Props = { order: TradeFormFeeOrder };

/** What an order costs when it is filled whole. */
export function TradeFormConfirmFee({ order }: Props) {
  // The choice is made between two components because a hook can't be called conditionally. An
  // order without a bookSide never mounts FeeByOffers and so doesn't read the order book here.
  const { bookSide } = tradeFormFeePrice(order);
  return bookSide ? <FeeByOffers bookSide={bookSide} order={order} /> : <FeeLine order={order} />;
}

function FeeByOffers({ bookSide, order }: Props & { bookSide: Side }) {
  const offers = useTradeFormFeeOffers(order.market, bookSide);
  return <FeeLine offers={offers} order={order} />;
}

function FeeLine({ offers, order }: Props & { offers?: TradeOffers }) {
  const { data: rates } = useQuery(tradeMarketFeeQuery(order.market.market));
  return (
    <TradeFormConfirmLine
      label={t('trade.form.estimatedFee')}
      value={tradeFormFeeEstimateFormat(tradeFormFeeEstimate(order, rates, offers))}
    />
  );
}

/** Nothing while what was there before the app was out of sight is being read anew. */
export function useTradeFormFeeOffers(market: MarketMeta, side: Side): TradeOffers | undefined {
  const { offers } = useTradeOffersNow(market, side);
  const { isRenewing } = useQueryCurrent(tradeDepthNowQuery(market));
  // Undefined puts FeeLine in the same state as an order that has no book side.
  return isRenewing ? undefined : offers;
}
