/*
 * Estimates the other side of a market order while the user types: money for an amount in stock,
 * stock for an amount in money. The typed amount, the best price and the taker fee feed one guess,
 * which is then formatted in the opposite currency with that currency's precision on this market.
 */
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type FormHandle, useFormValue } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormMarketAmountGuess } from '../../core/order/tradeFormArithmetic';
import { Side } from '../../core/Side';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { useTradeBestPrice } from '../../utils/orderForm/useTradeFormBboPrice';
import { TradeFormDataCell } from './TradeFormDataCell';

/** What a market order will probably cost or bring. */
export function TradeFormDataEquivalent({
  form,
  isStock,
  market,
  side,
}: {
  form: FormHandle<TradeFormValues>;
  /** Whether the form's amount is in base currency. */
  isStock: boolean;
  market: MarketMeta;
  side: TradeFormSide;
}) {
  const { data: fee } = useQuery(tradeMarketFeeQuery(market.market));
  // A sale is met by buy offers, so its price comes from the Buy side of the book; otherwise the
  // Sell side counts.
  const avgPrice = useTradeBestPrice(market, side === TradeFormSide.Sell ? Side.Buy : Side.Sell);
  // Selects just the amount from the form's values, with an empty string standing for a field not
  // filled in yet.
  const amount = useFormValue(form, ({ values }) => values.amount ?? '');
  // isByTotal is the reverse of isStock: an amount that isn't in base currency is a total to spend
  // or receive. The fee is undefined until the rates have loaded.
  const guess = tradeFormMarketAmountGuess({
    amount,
    avgPrice,
    fee: fee?.takerFee,
    isByTotal: !isStock,
    side,
  });
  // Without a price there is nothing to guess, which isn't 0.
  const value = formatMoney(avgPrice && guess, isStock ? market.moneyTicker : market.stockTicker, {
    prec: isStock ? tradeMarketPricePrecision(market) : tradeMarketAmountPrecision(market),
  });
  return (
    <TradeFormDataCell label={t('trade.form.userData.equivalent')} value={formatAbout(value)} />
  );
}
