import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { colorFromChange, Styles, Text, TextNumber } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { useTranslation } from '#/shared/localization/useTranslation';
import { marketDynamicMatchListQuery } from '../../core/market/api/marketDynamicMatchListQuery';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketDynamicCacheGet } from '../../core/market/marketDynamic';
import { tradeMarketPricePrecision } from '../../core/order/tradePrecision';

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

/** What a market did today: its price and change, its range and its volume. */
export function TradeChartMarketInfo({ market, style }: TradeChartMarketInfoProps) {
  const { t } = useTranslation();
  const { data: figures } = useQuery(marketDynamicMatchListQuery({ markets: [market.market] }), {
    select: (map) => marketDynamicCacheGet(map, market.market),
  });
  const price = (value: string | undefined) =>
    formatAmount(value, {
      currency: market.moneyTicker,
      prec: tradeMarketPricePrecision(market),
    });
  const color = colorFromChange(Number(figures?.dynamic ?? 0));
  return (
    <View style={[styles.info, style]}>
      <View style={styles.price}>
        <TextNumber adjustsFontSizeToFit color="textHead" numberOfLines={1} variant="h2">
          {price(figures?.price)}
        </TextNumber>
        <TextNumber color={color}>{formatPercent(figures?.dynamic, { exact: true })}</TextNumber>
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

const styles = Styles.create({
  info: { alignItems: 'center', flexDirection: 'row', gap: 16, justifyContent: 'space-between' },
  price: { flexShrink: 1, gap: 2 },
  figures: { gap: 4, minWidth: 148 },
  figure: { flexDirection: 'row', gap: 12, justifyContent: 'space-between' },
});
