/*
 * Draws a row of market figures for a wide header: the day's high, low and volume, plus a funding
 * block when the market is a future. useMarketFigures supplies the numbers, narrowed by
 * rangeAndVolume, and yields undefined until it has them. The row is drawn meanwhile, with
 * undefined values passed on to the formatters.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamic } from '#/features/markets/core/market/marketDynamic';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { TradeHeaderFuturesInfoTablet } from '../funding/TradeHeaderFuturesInfoTablet';
import { TradeInfoItem } from '../funding/TradeInfoItem';
import { useMarketFigures } from './useMarketFigures';

/**
 * Narrows the figures to the three that the row draws. To show another one, add it here first, or
 * `figures` won't have it.
 */
function rangeAndVolume({ max, min, volume }: MarketDynamic) {
  return { max, min, volume };
}

type TradeHeaderTabletProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** What wide windows have room for beside the market's name: its day, and a future's funding. */
export function TradeHeaderTablet({ market, style }: TradeHeaderTabletProps) {
  const figures = useMarketFigures(market, rangeAndVolume);
  // High and low share the market's price precision. The money ticker is passed for formatting but
  // left out of the text.
  const price = (value: string | undefined) =>
    formatAmount(value, {
      currency: market.moneyTicker,
      currencyIsShown: false,
      prec: tradeMarketPricePrecision(market),
    });
  return (
    <View style={[{ flexDirection: 'row', gap: 24 }, style]}>
      <TradeInfoItem description={t('chart.info.high')} value={price(figures?.max)} />
      <TradeInfoItem description={t('chart.info.low')} value={price(figures?.min)} />
      <TradeInfoItem
        description={t('chart.info.volume', { ticker: market.moneyTicker })}
        value={abbreviateNumber(figures?.volume)}
      />
      {market.isFutures && <TradeHeaderFuturesInfoTablet market={market} />}
    </View>
  );
}
