/*
 * Switches an order between opening and closing a position with two stretched tabs. The selected
 * side belongs to the caller: a press reports the new one, and the tabs follow once value changes.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { TabFilter, TabSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';

/** In hedge mode an order opens a position or closes one. */
export function TradeFormSideSwitcherHedge({
  onValueChange,
  style,
  value,
}: {
  onValueChange: (side: TradeFormSide) => void;
  style?: StyleProp<ViewStyle>;
  /**
   * Expected to be Open or Close, as no tab stands for Buy or Sell.
   */
  value: TradeFormSide;
}) {
  return (
    <TabFilter.Container
      onValueChange={onValueChange}
      selectedValue={value}
      shouldStretchHorizontal
      size="l"
      style={style}
    >
      <TabSimple Tab={TabFilter} title={t('trade.form.open')} value={TradeFormSide.Open} />
      <TabSimple Tab={TabFilter} title={t('trade.form.close')} value={TradeFormSide.Close} />
    </TabFilter.Container>
  );
}
