import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketAverageFormat } from '#/features/markets/core/market/marketPriceFormat';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { FORMAT_MISSING, type FormatValue } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  type TradeOrderMarketPreMatchParams,
  tradeOrderMarketPreMatchQuery,
} from '../../core/collateral/tradeOrderMarketPreMatchQuery';
import { Side } from '../../core/Side';
import { tradeFormFeeEstimateFormat } from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';

export type TradeFormPreMatchOrder = TradeOrderMarketPreMatchParams;

const REFRESH = 3000;
/** A sum to spend isn't always a whole number of steps. */
const SHORT = '0.99';

const about = (amount: FormatValue, ticker: string) =>
  tradeFormFeeEstimateFormat({ amount, ticker });

/** What a market order would bring now, kept current while the user decides. */
export function TradeFormConfirmPreMatch({
  market,
  order,
}: {
  market: MarketMeta;
  order: TradeFormPreMatchOrder;
}) {
  const { moneyTicker, stockTicker } = market;
  const { data } = useQueryCurrent({
    ...tradeOrderMarketPreMatchQuery(order),
    refetchInterval: REFRESH,
  });
  const { data: rates } = useQuery(tradeMarketFeeQuery(market.market));
  const isBuy = order.side === Side.Buy;
  // Spot orders pay their fee out of what they bring.
  const brought = isBuy ? data?.stock : data?.money;
  const fee =
    brought && rates ? new Decimal(brought).times(new Decimal(rates.takerFee)) : undefined;
  const ticker = isBuy ? stockTicker : moneyTicker;
  const { data: currency } = useCurrencyMeta(ticker);
  const exact = fee && new Decimal(brought!).minus(fee);
  const received = currency ? exact?.toDecimalPlaces(currency.decimal, Decimal.ROUND_DOWN) : exact;
  const [traded, tradedTicker] =
    isBuy && !order.isStock ? [data?.money, moneyTicker] : [data?.stock, stockTicker];
  return (
    <>
      {traded && new Decimal(traded).lessThan(new Decimal(order.amount).times(SHORT)) && (
        <TradeFormConfirmLine
          label={t('trade.form.preMatch.short')}
          value={about(traded, tradedTicker)}
        />
      )}
      {isBuy && order.isStock && (
        <TradeFormConfirmLine
          label={t('trade.form.preMatch.pay')}
          value={about(data?.money, moneyTicker)}
        />
      )}
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.receive')}
        value={about(received, ticker)}
      />
      <TradeFormConfirmLine label={t('trade.form.estimatedFee')} value={about(fee, ticker)} />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.avgPrice')}
        value={
          data?.avgPrice
            ? `≈ ${marketAverageFormat(data.avgPrice, market, { currencyIsShown: true })}`
            : FORMAT_MISSING
        }
      />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.slippage')}
        value={formatPercent(data?.slippage, { exact: true })}
      />
    </>
  );
}
