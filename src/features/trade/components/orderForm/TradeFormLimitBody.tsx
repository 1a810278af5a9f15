/*
 * Lays out the price, amount and total inputs of a limit order over one shared form. The price
 * field may put a best-price role in the form, and this body reads that role back to mark the
 * total as an estimate. The hook that binds amount and total is called here, so a parent that
 * renders this body has no need to call it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { type FormHandle, useFormField, useFormValue } from '#/shared/designSystem';
import type { TradeOrderRestrictionBboState } from '../../core/order/restriction/tradeOrderRestrictionStates';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { useTradeFormAmountTotalBind } from '../../utils/orderForm/useTradeFormAmountTotalBind';
import { TradeFormFieldPriceBbo } from './TradeFormFieldPriceBbo';
import { TradeFormInput } from './TradeFormInput';

/** At which price, how much, for how much in all. */
export function TradeFormLimitBody({
  bboRestriction,
  form,
  market,
  mode,
  side,
  style,
}: {
  /**
   * Left undefined, it removes the chip that offers best-price roles.
   */
  bboRestriction?: TradeOrderRestrictionBboState;
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
  style?: StyleProp<ViewStyle>;
}) {
  const isBestPrice = useFormValue(form, ({ values }) => values.bboType !== undefined);
  // While the amount has an error the total hides its own, so an order that fails on both shows
  // one message, under the amount.
  const { errors: amountErrors } = useFormField({ form, name: 'amount' });
  useTradeFormAmountTotalBind({ form, market, mode, side });
  return (
    <View style={[{ gap: 4 }, style]}>
      <TradeFormFieldPriceBbo
        bboRestriction={bboRestriction}
        form={form}
        market={market}
        mode={mode}
        orderType={TradeOrderType.Limit}
        side={side}
      />
      <TradeFormInput form={form} market={market} name="amount" testID="Trade/From/amount" />
      <TradeFormInput
        form={form}
        hidesError={amountErrors.length > 0}
        isEstimate={isBestPrice}
        market={market}
        name="total"
        testID="Trade/From/total"
      />
    </View>
  );
}
