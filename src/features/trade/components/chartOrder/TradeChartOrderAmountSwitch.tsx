/*
 * Draws one decimal input with its label, its error and the currency in which the number is
 * counted. The unit picks the ticker, label and precision, while the name picks the form field
 * that is written. With a flip handler the ticker becomes a button; the change of unit itself is
 * left to the parent.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import {
  FieldBody,
  FieldContainer,
  FieldError,
  FieldInput,
  FieldLabel,
  Icon,
  Pressable,
  Styles,
  Text,
  useFormTextInput,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeChartOrderAmountUnit } from '../../core/chartOrder/tradeChartOrderRules';
import type { TradeFormHandle } from '../../utils/orderForm/TradeFormValues';

type TradeChartOrderAmountSwitchProps = {
  /** What is wrong with the amount, besides what the exchange said. */
  error?: string;
  /**
   * Holds the typed text; the component keeps no copy of it.
   */
  form: TradeFormHandle;
  market: MarketMeta;
  /**
   * Separate from the unit, because a market order writes to amount even when it is counted in
   * money.
   */
  name: 'amount' | 'total';
  /** Without it the order can be counted in one unit only. */
  onUnitFlip?: () => void;
  /**
   * Left undefined, for instance while the minimum isn't known, it becomes 0.
   */
  placeholder?: string;
  unit: TradeChartOrderAmountUnit;
};

/** How much to trade, in the currency that the user thinks in. */
export function TradeChartOrderAmountSwitch({
  error,
  form,
  market,
  name,
  onUnitFlip,
  placeholder = '0',
  unit,
}: TradeChartOrderAmountSwitchProps) {
  const styles = useStyles(sheet);
  // The form's own error is taken out here, so that the rest can be spread onto the input.
  const { error: formError, ...input } = useFormTextInput({ form, name });
  // The form's error wins; the one from the parent shows only when there is none.
  const shownError = formError ?? error;
  const isAmount = unit === TradeChartOrderAmountUnit.Amount;
  // Amounts are counted in the traded currency, totals in the one that pays for it. The same
  // choice sets the allowed decimals below.
  const ticker = isAmount ? market.stockTicker : market.moneyTicker;
  // Made once, since it is shown either inside the button or bare. The link colour appears only
  // when a press does something.
  const tickerText = (
    <Text color={onUnitFlip ? 'link' : 'textHint'} font="InterMedium" variant="body-s">
      {ticker}
    </Text>
  );
  return (
    <FieldContainer error={shownError}>
      <FieldBody style={[styles.body, !!shownError && styles.failed]}>
        <View style={styles.text}>
          <FieldLabel color="textHint" numberOfLines={1} variant="body-xs">
            {t(`trade.form.field.${unit}`)}
          </FieldLabel>
          <FieldInput
            {...input}
            filter="decimal"
            maxPrec={
              isAmount ? tradeMarketAmountPrecision(market) : tradeMarketPricePrecision(market)
            }
            placeholder={placeholder}
            testID="ChartOrderAmount"
          />
        </View>
        {onUnitFlip ? (
          <Pressable
            accessibilityLabel={`${ticker}. ${t('trade.form.unit')}`}
            hitSlop={4}
            isControl
            onPress={onUnitFlip}
            style={styles.unit}
            testID="ChartOrderUnit"
          >
            {tickerText}
            <Icon color="link" Icon={ArrowUpDown} size={12} />
          </Pressable>
        ) : (
          tickerText
        )}
      </FieldBody>
      <FieldError collapses variant="body-xs" />
    </FieldContainer>
  );
}

/**
 * The negative margin pulls the button into the body's padding: 10 less 7 leaves 3 points to the
 * edge. At 32 high in a body of 40 it leaves 8 points of height free, and hitSlop widens the touch
 * area by 4 on each side.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  body: { borderRadius: 10, height: 40, paddingLeft: 10, paddingRight: 10 },
  failed: { backgroundColor: color.accentRedA20 },
  text: { flex: 1, minWidth: 0 },
  unit: {
    alignItems: 'center',
    backgroundColor: color.bgLayer3,
    borderRadius: 8,
    flexDirection: 'row',
    gap: 4,
    height: 32,
    marginRight: -7,
    paddingHorizontal: 8,
  },
}));
