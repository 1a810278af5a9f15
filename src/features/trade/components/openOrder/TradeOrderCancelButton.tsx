import { ButtonSecondary, ButtonSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** The one thing that can be done with a pair of orders. */
export function TradeOrderCancelButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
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
