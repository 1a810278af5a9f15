/*
 * Shows the sum of the main balance and its breakdown by currency, with the same balance type
 * passed to both so that they tell of the same funds. Logged-out users get the authorization state
 * instead.
 */
import { BalanceSum } from '#/features/balance/components/BalanceSum';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized, SPACE } from '#/shared/designSystem';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';
import { LiteBalanceCurrencies } from './liteBalanceSections';

/** The part of the user's funds that is free to be spent, sent and invested. */
export function LiteBalanceMainScreen() {
  // Hooks must run in the same order on each render, so this one stays above the early return.
  const currency = useLiteDisplayCurrency();
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="LiteBalanceMain">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        <BalanceSum currency={currency} type={BalanceViewType.Main} />
        <LiteBalanceCurrencies field={BalanceViewType.Main} />
      </Screen.Content>
    </Screen>
  );
}
