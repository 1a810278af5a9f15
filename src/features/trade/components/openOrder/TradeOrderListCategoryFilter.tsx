/*
 * Shows tabs for the kinds of orders and reports the chosen one to its parent, which owns the
 * selection. If margin and futures are both hidden, it draws nothing and puts the selection back
 * to all orders.
 */
import { useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { TabRadio, TabSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeOrderCategory } from '../../core/openOrder/TradeOrderCategory';

/**
 * The order of the tabs. Each value is also part of a translation key and a test ID, so a new one
 * needs its title.
 */
const CATEGORIES = [
  TradeOrderCategory.All,
  TradeOrderCategory.Tpsl,
  TradeOrderCategory.Conditional,
];

type TradeOrderListCategoryFilterProps = {
  category: TradeOrderCategory;
  onCategorySelect: (category: TradeOrderCategory) => void;
  style?: StyleProp<ViewStyle>;
};

/** Chooses which orders are listed. Only margin and futures trading know more than one kind. */
export function TradeOrderListCategoryFilter({
  category,
  onCategorySelect,
  style,
}: TradeOrderListCategoryFilterProps) {
  const { futures, margin } = useAppFeatures();
  const isHidden = featureIsHidden(margin) && featureIsHidden(futures);

  // With the tabs gone the user couldn't leave another category. The check on `category` stops the
  // calls once it is reset.
  useEffect(() => {
    if (isHidden && category !== TradeOrderCategory.All) onCategorySelect(TradeOrderCategory.All);
  }, [isHidden, category, onCategorySelect]);

  // Comes after the effect, which has to run while nothing is drawn.
  if (isHidden) return null;
  return (
    <TabRadio.Container
      onValueChange={onCategorySelect}
      selectedValue={category}
      shouldStretchHorizontal
      size="s"
      style={style}
    >
      {CATEGORIES.map((each) => (
        <TabSimple
          key={each}
          Tab={TabRadio}
          testID={`OrderCategory-${each}`}
          title={t(`trade.openOrders.category.${each}`)}
          value={each}
        />
      ))}
    </TabRadio.Container>
  );
}
