import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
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
  Text,
  useFormTextInput,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '../../core/order/tradePrecision';

type TradeFormInputProps<Values> = Pick<FieldInputProps, 'onBlur' | 'onChangeText' | 'onFocus'> & {
  /** Stands in place of the ticker. */
  children?: ReactNode;
  form: FormHandle<Values>;
  height?: number;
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

/** A number of an order, with as many decimals as the market takes. */
export function TradeFormInput<Values>({
  children,
  form,
  height = TRADE_FIELD_HEIGHT,
  isEstimate = false,
  label,
  market,
  name,
  placeholder,
  style,
  testID,
  ...handlers
}: TradeFormInputProps<Values>) {
  const { t } = useTranslation();
  const { error, ...input } = useFormTextInput({ form, name, ...handlers });
  const kind = label ?? name;
  const isAmount = kind === 'amount';
  const precision = isAmount
    ? tradeMarketAmountPrecision(market)
    : tradeMarketPricePrecision(market);
  return (
    <FieldContainer error={error} style={style}>
      <FieldBody style={[styles.body, { height }]}>
        <View style={styles.text}>
          <FieldLabel color="textHint" numberOfLines={1} variant="body-xs">
            {`${t(`trade.form.field.${kind}`)}${isEstimate ? ' ≈' : ''}`}
          </FieldLabel>
          <FieldInput
            {...input}
            filter="decimal"
            maxPrec={precision}
            placeholder={placeholder ?? '0'}
            testID={testID}
          />
        </View>
        {children !== undefined ? (
          children
        ) : (
          <Text color="textHint" variant="body-s">
            {isAmount ? market.stockTicker : market.moneyTicker}
          </Text>
        )}
      </FieldBody>
      {!!error && <FieldError variant="body-xs" />}
    </FieldContainer>
  );
}

const styles = Styles.create({
  body: { borderRadius: 10, paddingHorizontal: 10 },
  text: { flex: 1, minWidth: 0 },
});
