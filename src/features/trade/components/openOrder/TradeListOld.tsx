import type { StyleProp, ViewStyle } from 'react-native';
import { AlertSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands above orders, positions or loans that nothing keeps current any more. */
export function TradeListOld({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <AlertSimple
      style={style}
      testID="TradeListOld"
      text={t('trade.openOrders.old.text')}
      title={t('trade.openOrders.old.title')}
    />
  );
}
