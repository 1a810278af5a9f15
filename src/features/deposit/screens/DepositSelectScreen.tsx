import { FundsCurrencySelect } from '../components/FundsCurrencySelect';
import { useDepositNavigation } from '../core/useDepositNavigation';

export function DepositSelectScreen() {
  const { handlePress } = useDepositNavigation();
  return <FundsCurrencySelect onCurrencySelect={handlePress} type="deposit" />;
}
