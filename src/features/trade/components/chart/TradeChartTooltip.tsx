/*
 * Reads out the candle under the crosshair as a small card over the chart: its prices, change and
 * volume, then the user's own deals in it. The crosshair supplies both the values and the card's
 * place, so nothing is computed here but the text. `valueFormat` chooses the format for each
 * candle value, and `chartDealsSum` condenses the deals into one row per side.
 */
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { colorFromChange, Styles, Text, TextNumber, useStyles } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import type { TradeChartCrosshair } from '../../core/chart/bridge/TradeChartMessage';
import { TradeChartEventCrossHairMoveValue as Value } from '../../core/chart/TradeChartEventCrossHairMoveValue';
import { chartDealsSum } from '../../core/chartLines/chartDealsSum';
import type { TradeUserDeal } from '../../core/deals/tradeUserDealListQuery';
import { humanizeSide } from '../../core/position/humanizeSide';
import { Side } from '../../core/Side';

/**
 * The rows from top to bottom. Each key also picks the value out of `values` and the label out of
 * the translations, so a new one needs both.
 */
const ORDER = [Value.Open, Value.High, Value.Low, Value.Close, Value.Change, Value.Vol];

/**
 * Change is shown as a signed percentage and volume is abbreviated. Every other key is taken for a
 * price in the market's money, so a value that isn't a price needs a branch of its own before the
 * last return.
 */
function valueFormat(key: Value, value: number, market: MarketMeta): string {
  if (key === Value.Change) return formatPercent(value, { exact: false, sign: true });
  if (key === Value.Vol) return abbreviateNumber(value, { prec: market.stockPrecision });
  return formatAmount(value, {
    currency: market.moneyTicker,
    prec: tradeMarketPricePrecision(market),
    exact: true,
  });
}

type TradeChartTooltipProps = {
  /**
   * Holds the candle's values and, in `place`, the style that positions the card.
   */
  crosshair: TradeChartCrosshair;
  /**
   * May hold deals of other candles too: `chartDealsSum` gets the crosshair along with them.
   */
  deals?: TradeUserDeal[];
  market: MarketMeta;
};

/**
 * One shared array, so that leaving out `deals` gives the same reference at each render. It must
 * not be changed.
 */
const NONE: TradeUserDeal[] = [];

/** The candle under the crosshair, read out where the chart has room for it. */
export function TradeChartTooltip({ crosshair, deals = NONE, market }: TradeChartTooltipProps) {
  // Only the amounts of the user's deals go through `maybeHide`. Their prices and the candle's
  // values stay readable when balances are hidden.
  const { maybeHide } = useBalanceHidden();
  const styles = useStyles(sheet);
  const { place, values } = crosshair;
  return (
    <View pointerEvents="none" style={[styles.card, place]} testID="ChartTooltip">
      {ORDER.map((key) => (
        <View key={key} style={styles.row}>
          <Text variant="body-xs">{t(`chart.tooltip.${key}`)}</Text>
          <TextNumber
            color={key === Value.Change ? colorFromChange(values.Change) : 'textHead'}
            variant="body-xs"
          >
            {valueFormat(key, values[key], market)}
          </TextNumber>
        </View>
      ))}
      {chartDealsSum(deals, crosshair).map(({ amount, price, side }) => (
        <View key={side} style={styles.row}>
          <Text variant="body-xs">{t(`chart.tooltip.deals.${humanizeSide(side)}`)}</Text>
          <View style={styles.deals}>
            <TextNumber color={side === Side.Buy ? 'buttonBuy' : 'buttonSell'} variant="body-xs">
              {maybeHide(
                formatAmount(amount, {
                  currency: market.stockTicker,
                  prec: tradeMarketAmountPrecision(market),
                }),
              )}
            </TextNumber>
            <TextNumber variant="body-xs">
              {formatAmount(price, {
                currency: market.moneyTicker,
                prec: tradeMarketPricePrecision(market),
                exact: true,
              })}
            </TextNumber>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The card is absolute, and `place` comes after it in the style list, so it can override what is
 * set here. The card lets touches through to the chart, so it may lie over it.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderRadius: 8,
    borderWidth: 1,
    gap: 4,
    minWidth: 136,
    opacity: 0.94,
    paddingHorizontal: 8,
    paddingVertical: 6,
    position: 'absolute',
  },
  deals: { alignItems: 'flex-end', gap: 2 },
  row: { flexDirection: 'row', gap: 12, justifyContent: 'space-between' },
}));
