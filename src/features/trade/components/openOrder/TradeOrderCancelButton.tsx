import { ButtonSecondary, ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The one thing that can be done with a pair of orders. */
export function TradeOrderCancelButton({ onPress }: { onPress: () => void }) {
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={onPress}
      size="s"
      testID="Cancel"
      text={t('trade.openOrders.field.cancel')}
    />
  );
}
