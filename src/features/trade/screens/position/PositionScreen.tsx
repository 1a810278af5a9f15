/*
 * Loads the position named by the route and then its market, and renders the children once both
 * are there. Until then it shows a loading state, a failure with a retry, or that the user is not
 * logged in. When the position turns out to be gone, an effect shows a toast and goes back.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  toastInfoShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { PositionProps } from '../../core/position/tradePositionOrders';
import { useMarketMetaTrade } from '../../core/position/useMarketMetaTrade';
import { useTradePosition } from '../../core/position/useTradePosition';

/** The frame of the screens about the route's position. They leave once it is closed. */
export function PositionScreen({ children }: { children: (held: PositionProps) => ReactNode }) {
  const navigation = useNavigation();
  const { name, params } = useRoute<
    'TradePositionCloseLimit' | 'TradePositionDetails' | 'TradePositionTpsl'
  >();
  const isLoggedIn = useIsLoggedIn();
  const positions = useTradePosition(params.id);
  const markets = useMarketMetaTrade(positions.data?.market);
  const { data: position } = positions;
  const { data: market } = markets;

  // `useIsFocused` stands first because a hook has to run on every render, which it would not do
  // behind `&&`. `isSuccess` keeps a query that is loading or has failed from passing for a closed
  // position.
  const mustLeave = useIsFocused() && isLoggedIn && positions.isSuccess && !position;
  useEffect(() => {
    if (!mustLeave) return;
    toastInfoShow(t('trade.closePosition.closed.title'));
    navigation.goBack();
  }, [mustLeave, navigation]);

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Held data goes before errors, so a failed refetch leaves the screen up.
  if (position && market) return <Screen testID={name}>{children({ market, position })}</Screen>;
  const failed = [positions, markets].find(({ isError }) => isError);
  if (!failed) return <ScreenStateLoading testID={name} />;
  return <ScreenStateFailed onRetry={failed.refetch} title={t('position.failed')} />;
}
