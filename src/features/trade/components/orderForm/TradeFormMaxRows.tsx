/*
 * Shows the largest size the order can have, one row for each entry in the order's maxima, and
 * fills the form when a row is pressed. More than one entry is taken to mean hedge mode. A single
 * row moves the percent field to 100, while a hedge row works out its amount from its own maximum
 * and writes that.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormAmountFromPercent } from '../../utils/orderForm/tradeFormAmountShare';
import type { TradeOrderForm } from '../../utils/orderForm/useTradeOrderForm';
import { TradeFormDataMax } from './TradeFormDataMax';

/**
 * Matched to maxima by index, so the long maximum has to come first and the short one second.
 */
const HEDGE_LABELS = ['trade.form.userData.maxLong', 'trade.form.userData.maxShort'];

/** How much each button can trade; pressing a row takes its maximum over. */
export function TradeFormMaxRows({
  market,
  mode,
  order: { form, isStock, maxima },
  side,
}: {
  market: MarketMeta;
  mode: TradeMode;
  order: TradeOrderForm;
  side: TradeFormSide;
}) {
  const isHedge = maxima.length > 1;
  // In spot a sale, or a buy sized in money, is limited by what the user holds, so the row is
  // labelled as available. A spot buy sized in the traded currency passes no label.
  const isBalance = mode === TradeMode.Spot && (!isStock || side === TradeFormSide.Sell);
  const ownLabel = isBalance ? t('trade.assets.field.available') : undefined;
  return maxima.map((max, index) => (
    <TradeFormDataMax
      key={HEDGE_LABELS[index]}
      label={isHedge ? t(HEDGE_LABELS[index]!) : ownLabel}
      market={market}
      mode={mode}
      onPress={() => {
        // One slider stands for both buttons; a row means its own.
        if (!isHedge) form.setFieldValue('amountPercent', 100);
        else if (max) {
          // An empty maximum is skipped, so pressing such a row leaves the typed amount as it was.
          form.setFieldValue('amount', tradeFormAmountFromPercent({ market, max, percent: 100 }));
        }
      }}
      side={side}
      value={formatMoney(max, isStock ? market.stockTicker : market.moneyTicker, {
        prec: isStock ? tradeMarketAmountPrecision(market) : tradeMarketPricePrecision(market),
      })}
    />
  ));
}
