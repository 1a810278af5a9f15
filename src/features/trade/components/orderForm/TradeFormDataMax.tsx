/*
 * Puts the largest tradable amount in a pressable row with a transfer button at its end. The props
 * that this component doesn't use itself go on to that button unchanged, so it acts on the same
 * market, mode and side.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { t } from '#/shared/localization/t';
import { TradeFormDataRow } from './TradeFormDataCell';
import {
  TradeFormDataTransferButton,
  type TradeFormDataTransferButtonProps,
} from './TradeFormDataTransferButton';

/** The most that the user can trade; pressing it usually takes it over. */
export function TradeFormDataMax({
  label,
  onPress,
  style,
  value,
  ...transfer
}: TradeFormDataTransferButtonProps & {
  label?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** The formatted maximum. */
  value: string;
}) {
  // Hiding balances masks the text alone; a press still calls onPress.
  const { maybeHide } = useBalanceHidden();
  return (
    <TradeFormDataRow
      afterValue={<TradeFormDataTransferButton {...transfer} />}
      label={label ?? t('trade.form.userData.spotMax')}
      onPress={onPress}
      style={style}
      testID="TradeFormMaxAmount"
      value={maybeHide(value)}
      valueTestID="TradeFormMaxAmountValue"
    />
  );
}
