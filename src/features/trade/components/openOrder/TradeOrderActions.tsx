import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonSecondary, ButtonSimple, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderListAllCancelModalPresent } from './tradeOrderListAllCancelModalPresent';

type TradeOrderActionsProps = {
  order: TradeOrder;
  /** Asks before it is cancelled, as the order that it is unless said otherwise. */
  onCancel?: () => Promise<unknown>;
  style?: StyleProp<ViewStyle>;
};

/** What can be done with an open order. The orders of a pair can't be changed. */
export function TradeOrderActions({ onCancel, order, style }: TradeOrderActionsProps) {
  const navigation = useNavigation();
  return (
    <View style={[styles.row, style]}>
      {!order.isOco && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.navigate('TradeOrderEdit', { order })}
          size="s"
          style={styles.button}
          testID="EditOrder"
          text={t('trade.openOrders.field.editOrder')}
        />
      )}
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => {
          void (onCancel ? onCancel() : tradeOrderListAllCancelModalPresent(order));
        }}
        size="s"
        style={styles.button}
        testID="Cancel"
        text={t('trade.openOrders.field.cancel')}
      />
    </View>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', gap: SPACE.s },
  button: { flexBasis: 0, flexGrow: 1 },
});
