/*
 * Builds the inputs of the limit-like orders and decides which of them the order type and the
 * market's rules call for. The best-price role in the form feeds two lookups: one tells which
 * roles are offered, the other which flags go with the current role. Their results pass down as
 * props to the shared limit body and the flag select, which write their choices into the same
 * form, and the lookups then run again.
 */
import { View } from 'react-native';
import { useFormValue } from '#/shared/designSystem';
import { TradeOrderRestrictionFlagName } from '../../core/order/restriction/TradeOrderRestrictionConfig';
import { tradeOrderRestrictionFlagState } from '../../core/order/restriction/tradeOrderRestrictionStates';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { useTradeFormBboRestriction } from '../../utils/orderForm/useTradeFormBboRestriction';
import { useTradeOrderRestrictionEntry } from '../../utils/orderForm/useTradeFormFlagRestrictions';
import { TradeFormFieldLimitFlag } from './TradeFormFieldLimitFlag';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormInput } from './TradeFormInput';
import { TradeFormLimitBody } from './TradeFormLimitBody';

/** Price, amount and total; a stop order asks first which price sets it off. */
export function TradeFormLimitFields({ market, mode, order, side, type }: TradeFormFieldsProps) {
  const { form } = order;
  const bboType = useFormValue(form, ({ values }) => values.bboType);
  const restriction = useTradeFormBboRestriction({
    bboType,
    formType: type,
    market,
    mode,
    // Gives the restriction hook a way to write the role, so the form stays the one place where it
    // is held.
    onBboTypeChange: (next) => form.setFieldValue('bboType', next),
  });
  const rules = useTradeOrderRestrictionEntry({ formType: type, market, mode });
  // Flags are looked up for the role as it is now, so switching from a typed price to a best-price
  // role can change both states.
  const flagState = (name: TradeOrderRestrictionFlagName) =>
    tradeOrderRestrictionFlagState(rules, bboType, name);
  const ioc = flagState(TradeOrderRestrictionFlagName.Ioc);
  const postOnly = flagState(TradeOrderRestrictionFlagName.PostOnly);

  // The simple form asks for nothing that the market doesn't insist on.
  const isSimple = type === TradeFormOrderType.LimitSimple;
  const isStop = type === TradeFormOrderType.StopLimit;
  // A stop order has no flag select. LimitSimple gets one if Ioc or PostOnly is required, since
  // the select is also what puts a required flag into the form. LimitAdvanced gets it regardless.
  const hasFlags = !isStop && (!isSimple || ioc.required || postOnly.required);
  return (
    <View style={{ gap: 4 }}>
      {isStop && (
        <TradeFormInput
          form={form}
          market={market}
          name="activationPrice"
          testID="Trade/Form/activationPrice"
        />
      )}
      <TradeFormLimitBody
        bboRestriction={isSimple && !restriction?.required ? undefined : restriction}
        form={form}
        market={market}
        mode={mode}
        side={side}
      />
      {hasFlags && (
        <TradeFormFieldLimitFlag
          form={form}
          ioc={ioc}
          market={market}
          mode={mode}
          postOnly={postOnly}
          side={side}
        />
      )}
    </View>
  );
}
