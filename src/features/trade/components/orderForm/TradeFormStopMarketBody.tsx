/*
 * Draws the two inputs of a stop-market order, the activation price above the amount, both bound
 * to the form handle that is passed in. TradeFormStopMarketFields takes the form out of an order
 * object and hands it to TradeFormStopMarketBody, which also works with a bare form and a style.
 * Nothing is kept here: what is typed lives in the form.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { FormHandle } from '#/shared/designSystem';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormInput } from './TradeFormInput';

export function TradeFormStopMarketFields({ market, mode, order, side }: TradeFormFieldsProps) {
  return <TradeFormStopMarketBody form={order.form} market={market} mode={mode} side={side} />;
}

/** At which price to trade, and how much: a spot buy says what to spend. */
export function TradeFormStopMarketBody({
  form,
  market,
  mode,
  side,
  style,
}: {
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
  style?: StyleProp<ViewStyle>;
}) {
  // Changes only the label. The field is called amount in the form either way, so its value alone
  // doesn't tell whether a total or an amount was typed.
  const isByTotal = mode === TradeMode.Spot && side === TradeFormSide.Buy;
  return (
    <View style={[{ gap: 4 }, style]}>
      <TradeFormInput
        form={form}
        market={market}
        name="activationPrice"
        testID="Trade/Form/activationPrice"
      />
      <TradeFormInput
        form={form}
        label={isByTotal ? 'total' : 'amount'}
        market={market}
        name="amount"
        testID="Trade/From/amount"
      />
    </View>
  );
}
