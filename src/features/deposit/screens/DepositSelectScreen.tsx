/*
 * Lets the user choose a currency and hands the choice to the deposit navigation.
 */
import { FundsCurrencySelect } from '../components/FundsCurrencySelect';
import { useDepositNavigation } from '../utils/useDepositNavigation';

export function DepositSelectScreen() {
  const { handlePress } = useDepositNavigation();
  return <FundsCurrencySelect onCurrencySelect={handlePress} type="deposit" />;
}
