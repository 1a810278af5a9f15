import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';
import { tradeFormFeeEstimateFormat } from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';

export type TradeFormPricedOrder = { amount: string; price: string };

type TradeFormConfirmFeeProps = {
  flag?: TradeFormLimitFlag;
  isBuy: boolean;
  market: MarketMeta;
  mode: TradeMode;
  order: TradeFormPricedOrder;
};

/** What an order with a price of its own costs when it is filled whole. */
export function TradeFormConfirmFee({
  flag,
  isBuy,
  market: { market, moneyTicker, stockTicker },
  mode,
  order,
}: TradeFormConfirmFeeProps) {
  const { data: rates } = useQuery(tradeMarketFeeQuery(market));
  const rate = flag === TradeFormLimitFlag.PostOnly ? rates?.makerFee : rates?.takerFee;
  // Spot orders pay their fee out of what they bring.
  const isPaidInStock = mode === TradeMode.Spot && isBuy;
  const base = new Decimal(order.amount).times(isPaidInStock ? 1 : order.price);
  const ticker = isPaidInStock ? stockTicker : moneyTicker;
  return (
    <TradeFormConfirmLine
      label={t('trade.form.estimatedFee')}
      value={
        rate ? tradeFormFeeEstimateFormat({ amount: base.times(rate), ticker }) : FORMAT_MISSING
      }
    />
  );
}
