/*
 * Shows a signed-in user a category filter above the matching order list, and a guest an offer to
 * sign in. The selected category lives in local state and decides which list component is mounted.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeOrderCategory } from '../../core/openOrder/TradeOrderCategory';
import { TradeOrderListAll } from './TradeOrderListAll';
import { TradeOrderListCategoryFilter } from './TradeOrderListCategoryFilter';
import { TradeOrderListConditional } from './TradeOrderListConditional';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { TradeOrderListTpsl } from './TradeOrderListTpsl';
import { TradeSignInOffer } from './TradeSignInOffer';

/**
 * A new category needs an entry here, as the list is looked up by category without a fallback.
 */
const LISTS = {
  [TradeOrderCategory.All]: TradeOrderListAll,
  [TradeOrderCategory.Conditional]: TradeOrderListConditional,
  [TradeOrderCategory.Tpsl]: TradeOrderListTpsl,
};

/** The user's open orders with the choice of their category. */
export function TradeOpenOrders({ style, ...props }: TradeOrderListProps) {
  const [category, setCategory] = useState<TradeOrderCategory>(TradeOrderCategory.All);
  const List = LISTS[category];
  // The hook is called in the condition itself, after `useState` and before either return, so the
  // hook order is the same for guests and users.
  if (!useIsLoggedIn()) return <TradeSignInOffer title={t('trade.openOrders.guest.title')} />;
  return (
    <View style={[{ gap: SPACE.m }, style]} testID="TradeOpenOrders">
      <TradeOrderListCategoryFilter category={category} onCategorySelect={setCategory} />
      <List key={category} {...props} />
    </View>
  );
}
