import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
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
  type FieldInputProps,
  FieldLabel,
  type FormFieldName,
  type FormHandle,
  Styles,
  useFormTextInput,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type TradeFormInputProps<Values> = Pick<
  FieldInputProps,
  'onBlur' | 'onChangeText' | 'onFocus' | 'ref' | 'reportsRefused'
> & {
  /** Stands at the end of the label's line: the number keeps the whole width. */
  children?: ReactNode;
  /** What is wrong with the value, where another form than its own finds that out. */
  error?: string;
  form: FormHandle<Values>;
  /** Whether the label names the currency: the whole width is left to the number. */
  hasUnit?: boolean;
  height?: number;
  /** Another field says what is wrong with both. */
  hidesError?: boolean;
  /** The number is a guess, not what will be sent. */
  isEstimate?: boolean;
  /** What an amount counts: the traded currency, or the money for it. */
  label?: 'amount' | 'total';
  market: MarketMeta;
  name: FormFieldName<Values>;
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The height of everything that an order form asks for. */
export const TRADE_FIELD_HEIGHT = 48;

/** Lets the finger hit a small button in the corner of a field. */
export const TRADE_FIELD_CORNER_SLOP = { bottom: 20, left: 12, right: 12, top: 10 };

/** A number of an order, with as many decimals as the market takes. */
export function TradeFormInput<Values>({
  children,
  error: givenError,
  form,
  hasUnit = true,
  height = TRADE_FIELD_HEIGHT,
  hidesError = false,
  isEstimate = false,
  label,
  market,
  name,
  placeholder,
  ref,
  style,
  testID,
  ...handlers
}: TradeFormInputProps<Values>) {
  const { error: ownError, ...input } = useFormTextInput({ form, name, ...handlers });
  const error = hidesError ? undefined : (givenError ?? ownError);
  const kind = label ?? name;
  const isAmount = kind === 'amount';
  const precision = isAmount
    ? tradeMarketAmountPrecision(market)
    : tradeMarketPricePrecision(market);
  const ticker = isAmount ? market.stockTicker : market.moneyTicker;
  return (
    <FieldContainer error={error} style={style}>
      <FieldBody style={[styles.body, { minHeight: height }]}>
        <View style={styles.text}>
          <View style={styles.head}>
            <FieldLabel color="textHint" numberOfLines={1} style={styles.label} variant="body-xs">
              {`${t(`trade.form.field.${kind}`)}${hasUnit ? ` (${ticker})` : ''}${isEstimate ? ' ≈' : ''}`}
            </FieldLabel>
            {children}
          </View>
          <FieldInput
            {...input}
            filter="decimal"
            maxPrec={precision}
            placeholder={placeholder ?? '0'}
            ref={ref}
            testID={testID}
          />
        </View>
      </FieldBody>
      <FieldError collapses variant="body-xs" />
    </FieldContainer>
  );
}

const styles = Styles.create({
  body: { borderRadius: 10, paddingHorizontal: 10 },
  text: { flex: 1, minWidth: 0 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 4, minHeight: 14 },
  label: { flex: 1, minWidth: 0 },
});
