/*
 * Offers the currencies in which the current user can create a code and sends the chosen ticker on
 * to `CodeCreate`. The list is built inside the gate's child function, because the currency check
 * needs the user that the gate supplies. Main balance amounts go to the list beside the tickers.
 */
import { codeCanBeCreatedWithCurrency } from '#/features/balance/core/codeCreation';
import { useBalanceAmounts } from '#/features/balance/core/useBalanceAmounts';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CurrencyList } from '#/shared/currency/components/CurrencyModal';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { Screen } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CodesGate } from '../components/CodesGate';

function CodeCurrencies({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  const balance = useBalanceAmounts('main');
  const currencies = useQuery(currencyListQuery(), {
    // Narrows the cached currencies to those that pass the check for this user, then keeps just
    // their tickers. The check needs the whole currency object, so the filter has to come before
    // the mapping.
    select: (cache) =>
      currencyCacheGetValues(cache)
        .filter((currency) => codeCanBeCreatedWithCurrency(currency, user))
        .map(({ ticker }) => ticker),
  });
  return (
    <Screen testID="CodeCurrency">
      <NavigationHeader title={t('currencySelect.title')} />
      <Screen.ContentView>
        <CurrencyList
          balance={balance}
          currencies={currencies}
          onCurrencySelect={(ticker) => navigation.navigate('CodeCreate', { ticker })}
          payer={BALANCE_PAYERS.code}
        />
      </Screen.ContentView>
    </Screen>
  );
}

export function CodeCurrencyScreen() {
  return <CodesGate purpose="create">{(user) => <CodeCurrencies user={user} />}</CodesGate>;
}
