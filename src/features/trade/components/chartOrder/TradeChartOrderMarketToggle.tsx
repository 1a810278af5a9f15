/*
 * A switch between a market order and one with a price, and the inert field that is shown in place
 * of the price. Neither keeps state: the switch is drawn from the value that its owner passes and
 * only reports what was asked for.
 */
import { View } from 'react-native';
import { Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type TradeChartOrderMarketToggleProps = {
  onValueChange: (isMarket: boolean) => void;
  value: boolean;
};

/** Trades at the market's price instead of one's own. */
export function TradeChartOrderMarketToggle({
  onValueChange,
  value,
}: TradeChartOrderMarketToggleProps) {
  const styles = useStyles(sheet);
  // A press reports the opposite of the current value, so true asks for false. The look changes
  // only once the owner passes the new value back.
  return (
    <Pressable
      accessibilityRole="switch"
      aria-checked={value}
      isControl
      onPress={() => onValueChange(!value)}
      style={[styles.chip, value && styles.on]}
      testID="ChartOrderMarket"
    >
      <Text color={value ? 'link' : 'textHead'} font="InterMedium" numberOfLines={1}>
        {t('trade.form.select.market')}
      </Text>
    </Pressable>
  );
}

/** Stands where a limit order has its price. */
export function TradeChartOrderMarketPrice() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.price}>
      <Text color="textHint" variant="body-xs">
        {t('trade.form.price')}
      </Text>
      <Text color="textHint" numberOfLines={1} style={styles.priceText}>
        {t('modal.tpsl.field.marketPrice')}
      </Text>
    </View>
  );
}

/**
 * The chip and the price field share a height of 40 and a radius of 10; changing one alone makes
 * them differ.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  chip: {
    alignItems: 'center',
    borderColor: color.border,
    borderRadius: 10,
    borderWidth: 1,
    height: 40,
    justifyContent: 'center',
    minWidth: 80,
    paddingHorizontal: 12,
  },
  on: { borderColor: color.link },
  price: {
    backgroundColor: color.formDisabled,
    borderRadius: 10,
    flex: 1,
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 11,
  },
  priceText: { lineHeight: 18 },
}));
