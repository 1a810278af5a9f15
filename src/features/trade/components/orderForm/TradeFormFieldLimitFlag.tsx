/*
 * Shows the limit order's execution flag as a select button and keeps the form's flag within what
 * the market's rules permit. The two restriction states arrive as props. An effect compares them
 * with the form value and rewrites it when it no longer fits, while a press opens a lazily loaded
 * modal and stores its answer. The modal's choice and the effect both write the same form field,
 * so a chosen value is checked again on the render that follows.
 */
import { useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  type FormHandle,
  modalLazy,
  modalPresent,
  useFormField,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeOrderRestrictionFlagState } from '../../core/order/restriction/tradeOrderRestrictionStates';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';
import { tradeCaptureLimitFlagSelect } from '../../utils/analytics/tradeCapture';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { TradeFormSelect } from './TradeFormSelect';

const TradeFormLimitFlagSelectModal = modalLazy(() =>
  import('./TradeFormLimitFlagSelectModal').then((m) => m.TradeFormLimitFlagSelectModal),
);

type Props = {
  form: FormHandle<TradeFormValues>;
  ioc: TradeOrderRestrictionFlagState;
  market: MarketMeta;
  mode: TradeMode;
  postOnly: TradeOrderRestrictionFlagState;
  side: TradeFormSide;
  style?: StyleProp<ViewStyle>;
};

/** How a limit order may be executed, as far as the market lets the user choose. */
export function TradeFormFieldLimitFlag({
  form,
  ioc,
  market: { market },
  mode,
  postOnly,
  side,
  style,
}: Props) {
  const { errors, value: flag } = useFormField({ form, name: 'flag' });
  const bboType = useFormValue(form, ({ values }) => values.bboType);
  const forced = forcedFlag({ ioc, postOnly });
  // An empty flag passes. A flag other than PostOnly is judged by the ioc state, so a new enum
  // member would need a branch of its own.
  const isAllowed =
    !flag || (flag === TradeFormLimitFlag.PostOnly ? postOnly.available : ioc.available);

  // Starts at the current role, so the first run of the effect doesn't count as a change and a
  // flag already in the form survives mounting.
  const bboTypeSeen = useRef(bboType);
  // With nothing forced, PostOnly is cleared when the role changes, even if the new role offers it
  // too. With Ioc forced, any other value becomes Ioc at once.
  useEffect(() => {
    const isOtherRole = bboTypeSeen.current !== bboType;
    bboTypeSeen.current = bboType;
    // Each best-price role has flags of its own, so another one starts afresh.
    if (flag !== forced && (isOtherRole || forced)) form.setFieldValue('flag', forced);
    else if (!isAllowed) form.setFieldValue('flag', undefined);
  }, [bboType, flag, forced, form, isAllowed]);

  const select = async () => {
    // Old errors go before the modal opens, so the button isn't red during the choice.
    form.setFieldMeta('flag', (meta) => ({ ...meta, errorMap: {} }));
    const limitFlag = await modalPresent(TradeFormLimitFlagSelectModal, {
      iocAvailable: ioc.available,
      postOnlyAvailable: postOnly.available,
      value: flag,
    });
    form.setFieldValue('flag', limitFlag);
    tradeCaptureLimitFlagSelect({ limitFlag, market, mode, side });
  };

  return (
    <TradeFormSelect
      disabled={forced !== undefined}
      isInvalid={errors.length > 0}
      onPress={select}
      style={style}
      testID="Trade/Form/flag"
      text={t(`trade.form.flag.${flag ?? 'none'}`)}
    />
  );
}

function forcedFlag({
  ioc,
  postOnly,
}: Pick<Props, 'ioc' | 'postOnly'>): TradeFormLimitFlag | undefined {
  // Post-only is tested first and wins if both are required.
  if (postOnly.required) return TradeFormLimitFlag.PostOnly;
  return ioc.required ? TradeFormLimitFlag.Ioc : undefined;
}
