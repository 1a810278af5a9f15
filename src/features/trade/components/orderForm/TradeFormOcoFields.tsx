/*
 * Collects three prices, one amount and one total for a paired order, all in a single form. The
 * amount and total are tied by the same hook that the limit body uses.
 */
import { View } from 'react-native';
import { useTradeFormAmountTotalBind } from '../../utils/orderForm/useTradeFormAmountTotalBind';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormInput } from './TradeFormInput';

/**
 * The order here is the order on screen. Each name is at once the form field, the end of the
 * label's translation key and the end of the testID.
 */
const PRICES = ['price', 'activationPrice', 'stopLimitPrice'] as const;

/** A limit order and a stop order for one amount. */
export function TradeFormOcoFields({ market, mode, order, side }: TradeFormFieldsProps) {
  const { form } = order;
  useTradeFormAmountTotalBind({ form, market, mode, side });
  return (
    <View style={{ gap: 4 }}>
      {PRICES.map((name) => (
        <TradeFormInput
          form={form}
          key={name}
          market={market}
          name={name}
          testID={`Trade/Form/${name}`}
        />
      ))}
      <TradeFormInput form={form} market={market} name="amount" testID="Trade/From/amount" />
      <TradeFormInput form={form} market={market} name="total" testID="Trade/From/total" />
    </View>
  );
}
