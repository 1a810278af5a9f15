/*
 * Shows a market's headline figures above or beside each other as the width allows: last price and
 * change on one side, high, low and volume on the other. The day's figures come from
 * `useMarketFigures`, while the large price follows the deals through a query of its own. One
 * formatter, made in the parent, serves the large price, the high and the low, so their precision
 * agrees.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { textScale } from '#/platform/textScale';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { colorFromChange, Styles, Text, TextNumber } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { useMarketFigures } from '../header/useMarketFigures';

type LastPriceProps = {
  /**
   * Turns a price into text, and has to accept undefined, since neither a deal nor the day's price
   * may be known yet.
   */
  format: (price: string | undefined) => string;
  market: MarketMeta;
  price: string | undefined;
};

type TradeChartMarketInfoProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.figure}>
      <Text numberOfLines={1} variant="body-xs">
        {label}
      </Text>
      <TextNumber color="textHead" numberOfLines={1} variant="body-xs">
        {value}
      </TextNumber>
    </View>
  );
}

/** The price of the last deal, like on the chart and in the book; the day's until it is known. */
function LastPrice({ format, market, price }: LastPriceProps) {
  // The subscription lives in this small component, so a new deal redraws the large price without
  // redrawing the day's figures.
  const { data: deal } = useQueryRealtime(tradeDealHistoryQuery(market.tradeMarketName), {
    select: selectLastDeal,
  });
  return (
    <Text adjustsFontSizeToFit color="textHead" numberOfLines={1} style={styles.last} variant="h2">
      {format(deal?.price ?? price)}
    </Text>
  );
}

/** What a market did today: its price and change, its range and its volume. */
export function TradeChartMarketInfo({ market, style }: TradeChartMarketInfoProps) {
  const figures = useMarketFigures(market, (all) => all);
  // Anything that isn't a number other than zero becomes undefined before formatting: "0", "0.00"
  // and a missing value all do. A price such as "97.5" passes on as the original string, not as a
  // converted number.
  const price = (value: string | undefined) =>
    // "0" says that there is none.
    formatAmount(Number(value) ? value : undefined, {
      currency: market.moneyTicker,
      exact: true,
      prec: tradeMarketPricePrecision(market),
    });
  // Until the figures arrive, the change counts as 0 for the colour, while the percentage itself
  // is formatted from undefined.
  const color = colorFromChange(Number(figures?.dynamic ?? 0));
  return (
    <View style={[styles.info, style]}>
      <View style={styles.price}>
        <LastPrice format={price} market={market} price={figures?.price} />
        <TextNumber color={color}>
          {formatPercent(figures?.dynamic, { exact: true, sign: true })}
        </TextNumber>
      </View>
      <View style={styles.figures}>
        <Figure label={t('chart.info.high')} value={price(figures?.max)} />
        <Figure label={t('chart.info.low')} value={price(figures?.min)} />
        <Figure
          label={t('chart.info.volume', { ticker: market.moneyTicker })}
          value={abbreviateNumber(figures?.volume)}
        />
      </View>
    </View>
  );
}

/**
 * Both blocks share a line only if it has at least 120 + 16 + 148 = 284 to give: the price's
 * basis, the gap and the figures' minimum width. Otherwise the figures wrap below. With enlarged
 * text the basis is the price's own width instead. The scale is read once, when this module loads.
 */
const styles = Styles.create({
  info: {
    alignItems: 'center',
    columnGap: 16,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  // In large print and on a zoomed page, the day's figures go below the price.
  price: { flexBasis: textScale() > 1 ? 'auto' : 120, flexGrow: 1, flexShrink: 1, gap: 2 },
  last: { fontVariant: ['tabular-nums'] },
  figures: { gap: 4, minWidth: 148 },
  figure: { flexDirection: 'row', gap: 12, justifyContent: 'space-between' },
});
