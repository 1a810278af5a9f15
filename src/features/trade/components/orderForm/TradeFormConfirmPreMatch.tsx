/*
 * Tells what a market order would bring, what it costs and how far its price slips. The exchange's
 * pre-match answer is polled and goes straight to the rows; if it fails or comes back empty, the
 * same set of figures is worked out from the order book instead. Both ways end in PreMatchLines,
 * which takes off the fee and picks the rows, so it needn't know where the figures came from.
 */
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketAverageFormat } from '#/features/markets/core/market/marketPriceFormat';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, type FormatValue, formatAbout } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  type TradeOrderMarketPreMatch,
  type TradeOrderMarketPreMatchParams,
  tradeOrderMarketPreMatchQuery,
} from '../../core/collateral/tradeOrderMarketPreMatchQuery';
import { tradeDepthNowQuery } from '../../core/orderBook/tradeDepthNowQuery';
import { tradeOffersTake } from '../../core/orderBook/tradeOffers';
import { useTradeOffersNow } from '../../core/orderBook/useTradeOffers';
import { Side, tradeSideFlip } from '../../core/Side';
import { tradeFormFeeEstimateFormat } from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';

export type TradeFormPreMatchOrder = TradeOrderMarketPreMatchParams;

type Props = { market: MarketMeta; order: TradeFormPreMatchOrder };

/**
 * Milliseconds between two requests for the pre-match while the rows are mounted.
 */
const REFRESH = 3000;
/** A sum to spend isn't always a whole number of steps. */
const SHORT = '0.99';

const about = (amount: FormatValue, ticker: string) => formatAbout(formatMoney(amount, ticker));

/** What a market order would bring now, kept current while the user decides. */
export function TradeFormConfirmPreMatch(props: Props) {
  // The modal builds its query from the same parameters, so the lock on its button follows the
  // same figures that are shown here.
  const { data, isError } = useQueryCurrent({
    ...tradeOrderMarketPreMatchQuery(props.order),
    refetchInterval: REFRESH,
  });
  // Data without stock and money counts as no answer. While the first request is still running
  // there is neither error nor data, so the rows appear with placeholders instead of switching to
  // the order book.
  const isUntold = isError || (data && !data.stock && !data.money);
  return isUntold ? <PreMatchByOffers {...props} /> : <PreMatchLines {...props} match={data} />;
}

/** The same from what others offer, where the exchange doesn't tell it. */
function PreMatchByOffers({ market, order }: Props) {
  const { amount, isStock, side } = order;
  // A buyer takes what sellers offer and the other way round, hence the flipped side.
  const { isGuess, offers: now = [] } = useTradeOffersNow(market, tradeSideFlip(side));
  const { isRenewing } = useQueryCurrent(tradeDepthNowQuery(market));
  const offers = isRenewing ? [] : now;
  // Only a buy can be given as a sum to spend: an amount of 20 with isStock false becomes a total
  // of 20 in money. In the other cases the amount is a quantity of stock.
  const size = side === Side.Buy && !isStock ? { total: amount } : { amount };
  const taken = tradeOffersTake(offers, { side, ...size });
  // With nothing taken there is no average, and the check avoids dividing by zero. The match is
  // then undefined and the rows show that figures are missing.
  const avgPrice = taken.amount.gt(0) ? taken.total.div(taken.amount) : undefined;
  const best = offers[0]?.[0];
  // Slippage is the distance of the average from the best price in percent: 10.1 against 10 gives
  // 1. It is taken without a sign, so a sale at 9.9 gives 1 too. Guessed offers leave it out.
  const match = avgPrice && {
    avgPrice: avgPrice.toFixed(),
    money: taken.total.toFixed(),
    slippage: best && !isGuess ? avgPrice.div(best).minus(1).abs().times(100).toFixed() : undefined,
    stock: taken.amount.toFixed(),
  };
  return <PreMatchLines market={market} match={match} order={order} />;
}

function PreMatchLines({
  market,
  match,
  order,
}: Props & { match: TradeOrderMarketPreMatch | undefined }) {
  const { moneyTicker, stockTicker } = market;
  const { data: rates } = useQuery(tradeMarketFeeQuery(market.market));
  const isBuy = order.side === Side.Buy;
  // Spot orders pay their fee out of what they bring.
  const brought = isBuy ? match?.stock : match?.money;
  // A buy that brings 2 BTC at a taker rate of 0.002 pays 0.004 BTC. The fee stays undefined until
  // both the match and the rates are there.
  const fee =
    brought && rates ? new Decimal(brought).times(new Decimal(rates.takerFee)) : undefined;
  const ticker = isBuy ? stockTicker : moneyTicker;
  const { data: currency } = useCurrencyMeta(ticker);
  // A fee exists only if brought does, which is what the non-null mark relies on.
  const exact = fee && new Decimal(brought!).minus(fee);
  // Rounded down so that the row doesn't promise more than arrives: 1.996 with two decimals
  // becomes 1.99. Until the currency's decimals are known, the unrounded figure is used.
  const received = currency ? exact?.toDecimalPlaces(currency.decimal, Decimal.ROUND_DOWN) : exact;
  // Picks the figure in the same unit as order.amount, since the two are compared below: money for
  // a buy by sum, stock otherwise.
  const [traded, tradedTicker] =
    isBuy && !order.isStock ? [match?.money, moneyTicker] : [match?.stock, stockTicker];
  // The first row warns that the order would be filled in part. For an amount of 20 the limit is
  // 19.8, so 19.9 traded shows no warning and 19.7 does.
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
          value={about(match?.money, moneyTicker)}
        />
      )}
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.receive')}
        value={about(received, ticker)}
      />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.avgPrice')}
        value={
          match?.avgPrice
            ? `≈ ${marketAverageFormat(match.avgPrice, market, { currencyIsShown: true })}`
            : FORMAT_MISSING
        }
      />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.slippage')}
        value={formatPercent(match?.slippage, { exact: true })}
      />
      <TradeFormConfirmLine
        label={t('trade.form.estimatedFee')}
        value={tradeFormFeeEstimateFormat({ amount: fee, ticker })}
      />
    </>
  );
}
