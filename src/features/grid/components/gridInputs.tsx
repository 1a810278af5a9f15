/*
 * Holds the fields of the grid form, each bound by name to one value of a shared form handle. The
 * number of orders ties them together: it is typed into its input or picked from the bar above the
 * keyboard, and the amount and total fields read it back to show the smallest value that fits. The
 * market supplies tickers, precisions and minimums. The minimums appear here only as placeholders
 * and are not enforced by these inputs.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import {
  ButtonSecondary,
  ButtonSimple,
  FieldText,
  FormFieldInputSimple,
  keyboardDismissAndWait,
  Screen,
  useDebouncedValue,
  useFormValue,
  useKeyboard,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { getGridMinAmount, getGridMinTotal } from '../core/gridModel';
import type { GridFormHandle } from '../utils/useGridForm';

type GridInputProps = { form: GridFormHandle; market: MarketMeta; style?: StyleProp<ViewStyle> };

/**
 * `name` selects the form value, the label and the test id at once, so it must match a key of the
 * form values and of the texts.
 */
export function GridPriceInput({
  market,
  name,
  ...props
}: GridInputProps & { name: 'lowerPrice' | 'upperPrice' }) {
  return (
    <FormFieldInputSimple
      {...props}
      filter="decimal"
      label={`${t(`grid.form.${name}.label`)} (${market.moneyTicker})`}
      maxPrec={tradeMarketPricePrecision(market)}
      name={name}
      placeholder="0"
      size="l"
      testID={`Grid/${name}`}
    />
  );
}

/**
 * Focus is reported upwards because the bar of sizes is a separate component, which takes it as
 * `isFocused`.
 */
export function GridSizeInput({
  onFocusChange,
  ...props
}: Omit<GridInputProps, 'market'> & { onFocusChange: (isFocused: boolean) => void }) {
  return (
    <FormFieldInputSimple
      {...props}
      filter="count"
      label={t('grid.form.gridSize.label')}
      name="gridSize"
      onBlur={() => onFocusChange(false)}
      onFocus={() => onFocusChange(true)}
      placeholder={t('grid.form.gridSize.placeholder')}
      size="l"
      testID="GridSizeInput"
    />
  );
}

/**
 * Strings, because the form keeps `gridSize` as text and the bar compares the two with `===` to
 * disable the current size.
 */
const SIZES = ['3', '5', '10', '15'];
/** A tap on the bar takes the focus from the input before it counts as a press. */
const BLUR_WAIT = 200;

/** The usual numbers of orders, just above the keyboard. It stands at the bottom of a screen. */
export function GridSizeBar({ form, isFocused }: { form: GridFormHandle; isFocused: boolean }) {
  const { isKeyboardVisible } = useKeyboard();
  // Follows `isFocused` 200 ms late. When a tap blurs the input, `isFocused` is false at once but
  // this is still true, so the bar stays mounted long enough for the press to reach its button.
  const wasFocused = useDebouncedValue(isFocused, BLUR_WAIT);
  const current = useFormValue(form, ({ values }) => values.gridSize);
  // Either flag is enough: `isFocused` brings the bar up without delay, `wasFocused` holds it
  // after the blur. Without a keyboard there is nothing to sit above.
  if (!isKeyboardVisible || !(isFocused || wasFocused)) return null;
  return (
    <Screen.ButtonContainer style={{ flexDirection: 'row', gap: 8, paddingTop: 8 }}>
      {SIZES.map((size) => (
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={size === current}
          key={size}
          onPress={() => {
            // Deliberately not awaited: the size is set in the same press, while the keyboard is
            // still closing.
            void keyboardDismissAndWait();
            form.setFieldValue('gridSize', size);
          }}
          size="s"
          style={{ flex: 1 }}
          testID="SizeButton"
          text={size}
        />
      ))}
    </Screen.ButtonContainer>
  );
}

type GridSumInputProps = GridInputProps & {
  /** The smallest value for a number of orders. */
  minGet: (gridSize: string) => Decimal;
  name: 'amount' | 'total';
  precision: number;
  testID: string;
  ticker: string;
};

/**
 * `market` is taken out of the props so that it isn't passed on to the input with the rest.
 */
function GridSumInput({ market: _, minGet, precision, ticker, ...props }: GridSumInputProps) {
  // Read through the form so that the placeholder follows the number of orders as it is typed.
  const gridSize = useFormValue(props.form, ({ values }) => values.gridSize);
  // An empty size counts as 1. Rounding goes up, since a hint rounded down would be below the
  // minimum: 0.00015 for each of 3 orders is 0.00045, which at 4 decimals shows as 0.0005 and not
  // 0.0004.
  const min = minGet(gridSize || '1').toDecimalPlaces(precision, Decimal.ROUND_UP);
  return (
    <FormFieldInputSimple
      {...props}
      filter="decimal"
      label={t(`grid.form.${props.name}.label`)}
      maxPrec={precision}
      placeholder={t(`grid.form.${props.name}.placeholder`, { min: min.toFixed() })}
      size="l"
    >
      <FieldText>{ticker}</FieldText>
    </FormFieldInputSimple>
  );
}

/**
 * The minimum is per order and in stock currency, so a market minimum of 0.01 and 5 orders give a
 * hint of 0.05.
 */
export function GridAmountInput(props: GridInputProps) {
  const { market } = props;
  return (
    <GridSumInput
      {...props}
      minGet={(size) => getGridMinAmount(size, market.minAmount)}
      name="amount"
      precision={tradeMarketAmountPrecision(market)}
      testID="GridAmountInput"
      ticker={market.stockTicker}
    />
  );
}

/**
 * The total is in money currency, so it takes the price precision and the money ticker. The form
 * comes in through the spread; the properties after it win over any of the same name.
 */
export function GridTotalInput(props: GridInputProps) {
  const { market } = props;
  return (
    <GridSumInput
      {...props}
      minGet={(size) => getGridMinTotal(size, market.minTotal)}
      name="total"
      precision={tradeMarketPricePrecision(market)}
      testID="GridTotalInput"
      ticker={market.moneyTicker}
    />
  );
}
