import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeFormValues } from './TradeFormValues';
import { tradeFormPriceHighest } from './tradeFormMax';

export type TradeFormConfirmRow = { label: string; value: string };

type Field = 'activationPrice' | 'amount' | 'price' | 'stopLimitPrice' | 'total';

const FIELDS: { [Type in TradeFormOrderType]?: readonly Field[] } = {
  [TradeFormOrderType.LimitSimple]: ['price', 'amount', 'total'],
  [TradeFormOrderType.LimitAdvanced]: ['price', 'amount', 'total'],
  [TradeFormOrderType.Market]: ['price', 'amount'],
  [TradeFormOrderType.Oco]: ['price', 'activationPrice', 'stopLimitPrice', 'amount', 'total'],
  [TradeFormOrderType.StopLimit]: ['activationPrice', 'price', 'amount', 'total'],
  [TradeFormOrderType.StopMarket]: ['activationPrice', 'price', 'amount'],
};

/** Everything that the order says, digit by digit as it is sent. */
export function tradeFormConfirmRows({
  isStock,
  market,
  type,
  values,
}: {
  /** Whether the amount is in base currency, not money to spend. */
  isStock: boolean;
  market: MarketMeta;
  type: TradeFormOrderType;
  values: TradeFormValues;
}): TradeFormConfirmRow[] {
  const format = (value: string | undefined, currency = market.moneyTicker) =>
    formatMoney(value, currency, { exact: true });
  const isMarketPrice =
    type === TradeFormOrderType.Market || type === TradeFormOrderType.StopMarket;
  const priceText = () => {
    if (values.bboType) return t(`trade.form.bbo.${values.bboType}`);
    return isMarketPrice ? t('modal.tpsl.field.marketPrice') : format(values.price);
  };
  // The total that was typed may be a little more than whole steps of the amount cost.
  const cost = () => {
    const price = tradeFormPriceHighest(values, type);
    return format(new Decimal(values.amount || 0).times(price || 0).toString());
  };
  const row = (field: Field) => {
    const isMoney = field === 'amount' && !isStock;
    const label = t(`trade.form.field.${isMoney ? 'total' : field}`);
    if (field === 'price') return { label, value: priceText() };
    if (field === 'total') return { label: t('trade.form.confirm.value'), value: cost() };
    const currency = field === 'amount' && isStock ? market.stockTicker : market.moneyTicker;
    return { label, value: format(values[field], currency) };
  };
  const guards = (['takeProfit', 'stopLoss'] as const)
    .filter((name) => !isFieldEmpty(values[name]))
    .map((name) => ({ label: t(`trade.form.field.${name}`), value: format(values[name]) }));
  // What a best price makes of the amount changes until the order is placed.
  const fields = FIELDS[type]?.filter((field) => field !== 'total' || !values.bboType) ?? [];
  return [...fields.map(row), ...guards];
}

// Not used yet: for orders that come from elsewhere than the order form.
/** The rows of a plain limit order. */
export function tradeFormConfirmMakeLimitPayload(
  values: TradeFormValues,
  market: MarketMeta,
): TradeFormConfirmRow[] {
  const type = TradeFormOrderType.LimitSimple;
  return tradeFormConfirmRows({ isStock: true, market, type, values });
}
