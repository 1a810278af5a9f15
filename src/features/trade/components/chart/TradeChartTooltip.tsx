import { View } from 'react-native';
import { colorFromChange, Styles, Text, TextNumber, useStyles } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradeChartCrosshair } from '../../core/chart/bridge/TradeChartMessage';
import { TradeChartEventCrossHairMoveValue as Value } from '../../core/chart/TradeChartEventCrossHairMoveValue';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { tradeMarketPricePrecision } from '../../core/order/tradePrecision';

const ORDER = [Value.Open, Value.High, Value.Low, Value.Close, Value.Change, Value.Vol];

function valueFormat(key: Value, value: number, market: MarketMeta): string {
  if (key === Value.Change) return formatPercent(value, { exact: false, sign: true });
  if (key === Value.Vol) return abbreviateNumber(value, { prec: market.stockPrecision });
  return formatAmount(value, {
    currency: market.moneyTicker,
    prec: tradeMarketPricePrecision(market),
    exact: true,
  });
}

type TradeChartTooltipProps = { crosshair: TradeChartCrosshair; market: MarketMeta };

/** The candle under the crosshair, read out on the other side of the chart. */
export function TradeChartTooltip({ crosshair, market }: TradeChartTooltipProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const { side, values } = crosshair;
  return (
    <View
      pointerEvents="none"
      style={[styles.card, side === 'left' ? styles.right : styles.left]}
      testID="ChartTooltip"
    >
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
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer3,
    borderRadius: 8,
    gap: 4,
    minWidth: 136,
    opacity: 0.94,
    paddingHorizontal: 8,
    paddingVertical: 6,
    position: 'absolute',
    top: 40,
  },
  left: { left: 8 },
  /** Beside the prices. */
  right: { right: 72 },
  row: { flexDirection: 'row', gap: 12, justifyContent: 'space-between' },
}));
