// Not used yet: for order forms that tell the fee before the confirmation does.

import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonInfo, ButtonPlainSecondary, modalPresent } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { InfoModalLazy } from '#/shared/other/components/modal/InfoModalLazy';
import {
  type TradeFormFeeEstimate,
  tradeFormFeeEstimateFormat,
} from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { TradeFormDataRow } from './TradeFormDataCell';

/** What the exchange will probably charge. */
export function TradeFormDataFee({
  style,
  value,
}: {
  style?: StyleProp<ViewStyle>;
  /**
   * Without an estimate the row shows the sign for a missing figure, which keeps an unknown fee
   * apart from a fee of zero.
   */
  value?: TradeFormFeeEstimate;
}) {
  // Opened by the info button next to the label, and not by the row.
  const explain = () =>
    modalPresent(InfoModalLazy, { description: t('trade.form.estimatedFeeModal.text') });
  // The row gets no onPress of its own, so its value is drawn as plain text and not as a link. The
  // style goes to the outer row.
  return (
    <TradeFormDataRow
      afterLabel={
        <ButtonInfo
          Button={ButtonPlainSecondary}
          onPress={explain}
          size="xs"
          testID="EstimatedFeeInfo"
        />
      }
      label={t('trade.form.estimatedFee')}
      style={style}
      value={value ? tradeFormFeeEstimateFormat(value) : FORMAT_MISSING}
    />
  );
}
