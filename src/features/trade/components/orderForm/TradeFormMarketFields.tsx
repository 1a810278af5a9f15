/*
 * Asks for the size of a market order in a single input, below a fixed row that takes the place of
 * the price. The order's isStock flag tells whether the number counts the traded currency or
 * money, and a spot buy gets a button that flips it. Either way the number lives in the form's
 * amount field, so code that reads the amount must read isStock with it.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { View } from 'react-native';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Icon, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TRADE_FIELD_CORNER_SLOP, TRADE_FIELD_HEIGHT, TradeFormInput } from './TradeFormInput';

/** Stands where other orders ask for a price. */
function TradeFormMarketPrice() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.price}>
      <Text color="textHint" variant="body-xs">
        {t('trade.form.field.price')}
      </Text>
      <Text color="textHint">{t('modal.tpsl.field.marketPrice')}</Text>
    </View>
  );
}

/** How much to trade now; a spot buy may say instead what to spend. */
export function TradeFormMarketFields({ market, mode, order, side }: TradeFormFieldsProps) {
  const styles = useStyles(sheet);
  const { form, isStock } = order;
  // The unit button already names the currency, so the input's label drops it whenever the button
  // is there.
  const hasUnits = mode === TradeMode.Spot && side === TradeFormSide.Buy;
  const unitFlip = () => {
    // A number means something else in the other unit.
    form.setFieldValue('amount', '');
    // The new value comes from the isStock of this render. Flipping after typing 100 in money
    // leaves an empty amount in the traded currency, not an order for 100 coins.
    form.setFieldValue('isStock', !isStock);
  };
  // Names the unit in use now, not the one that a press would switch to.
  const ticker = isStock ? market.stockTicker : market.moneyTicker;
  // The label does more than name the input: TradeFormInput picks the decimals by it, amount
  // precision for 'amount' and price precision for 'total', though the field's name stays the
  // same.
  return (
    <View style={{ gap: 4 }}>
      <TradeFormMarketPrice />
      <TradeFormInput
        form={form}
        hasUnit={!hasUnits}
        label={isStock ? 'amount' : 'total'}
        market={market}
        name="amount"
        testID="Trade/From/amount"
      >
        {hasUnits && (
          <Pressable
            accessibilityLabel={`${ticker}. ${t('trade.form.unit')}`}
            hitSlop={TRADE_FIELD_CORNER_SLOP}
            onPress={unitFlip}
            style={styles.unit}
            testID="Trade/Form/unit"
          >
            <Text color="link" font="InterMedium" variant="body-xs">
              {ticker}
            </Text>
            <Icon color="link" Icon={ArrowUpDown} size={10} />
          </Pressable>
        )}
      </TradeFormInput>
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  price: {
    backgroundColor: color.formDisabled,
    borderRadius: 10,
    height: TRADE_FIELD_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 11,
  },
  unit: { alignItems: 'center', flexDirection: 'row', gap: 2 },
}));
