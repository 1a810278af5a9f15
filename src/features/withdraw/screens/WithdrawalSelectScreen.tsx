/*
 * Lets the user choose the currency to withdraw; the choice goes to `handlePress`, which opens the
 * withdrawal for that ticker.
 */
import { FundsCurrencySelect } from '#/features/deposit/components/FundsCurrencySelect';
import { useWithdrawalNavigation } from '../utils/useWithdrawalNavigation';

export function WithdrawalSelectScreen() {
  const { handlePress } = useWithdrawalNavigation();
  return <FundsCurrencySelect onCurrencySelect={handlePress} type="withdrawal" />;
}
