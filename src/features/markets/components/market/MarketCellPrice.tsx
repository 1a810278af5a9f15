/*
 * Draws the right-hand end of a market row: the price, and below it either the change or the
 * funding rate, coloured by its sign.
 */
import { View } from 'react-native';
import { colorFromChange, Styles, Text } from '#/shared/designSystem';
import { formatPercent, formatRatioAsPercent } from '#/shared/localization/formatPercent';
import type { MarketListRow } from '../../core/list/marketListRows';
import { marketPriceFormat } from '../../core/market/marketPriceFormat';

type MarketCellPriceProps = { market: MarketListRow; showFundingRate?: boolean };

/** A market's price, and below it how it has changed or what holding a position costs. */
export function MarketCellPrice({ market, showFundingRate = false }: MarketCellPriceProps) {
  const { dynamic, fundingRate, price } = market;
  // The two figures differ in scale. The change is already a percentage, so "7" reads as 7%, while
  // the funding rate is a ratio, so 0.0001 reads as 0.01%; hence the two formatters below. A
  // missing figure counts as 0 for the colour but reaches the formatter as it is, which shows a
  // dash.
  const shown = showFundingRate ? fundingRate : dynamic;
  return (
    <View style={styles.column}>
      <Text color="textHead" font="InterNumbers" numberOfLines={1} variant="body-l">
        {marketPriceFormat(price, market)}
      </Text>
      <Text
        color={colorFromChange(Number(shown ?? 0))}
        font="InterNumbers"
        numberOfLines={1}
        variant="body-s"
      >
        {showFundingRate
          ? formatRatioAsPercent(shown, { prec: 6 })
          : formatPercent(shown, { exact: true })}
      </Text>
    </View>
  );
}

const styles = Styles.create({ column: { alignItems: 'flex-end' } });
