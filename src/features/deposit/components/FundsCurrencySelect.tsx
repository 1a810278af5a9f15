/*
 * Lets a logged-in user pick the currency of a deposit or a withdrawal and passes its ticker to
 * the caller. Each pick goes through `choose`, which calls `onCurrencySelect` only if the currency
 * isn't restricted for this user and operation, and otherwise opens a modal that is given the
 * ticker and the direction. The list gets its amounts from the realtime query of the main balance.
 */
import { assetIsRestricted } from '#/features/balance/components/restricted/restrictedAsset';
import { VerificationAlert } from '#/features/kyc/components/VerificationGate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CurrencyList, type CurrencyListProps } from '#/shared/currency/components/CurrencyModal';
import { modalPresent, Screen, ScreenStateNotAuthorized, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  type FundsDirection,
  operationOf,
  RestrictedDepositIAndWithdrawalModal,
} from './assetStates';

type CurrencyChoice = Pick<CurrencyListProps, 'onCurrencySelect' | 'payer'>;

/** All currencies, with what the main balance holds of them. */
function DepositCurrencyList(choice: CurrencyChoice) {
  // Only `data` is passed on, so the list isn't told whether the balance is loading or has failed.
  const { data } = useQueryRealtime(balanceMainQuery());
  return <CurrencyList {...choice} balance={{ data }} />;
}

/** The screen with which a deposit or a withdrawal begins. A restricted currency leads nowhere. */
export function FundsCurrencySelect(
  props: Pick<CurrencyChoice, 'onCurrencySelect'> & { type: FundsDirection },
) {
  const { onCurrencySelect, type } = props;
  const { name } = useRoute();
  const user = useUser().data;
  // Has to stay below the other hooks: a hook placed after this early return would be skipped
  // while the user is logged out, and React needs the same hooks on each render.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;

  // The check is made at the press, so restricted currencies remain visible in the list.
  const choose = (ticker: string) => {
    if (!assetIsRestricted(user, operationOf(type), ticker)) onCurrencySelect(ticker);
    else void modalPresent(RestrictedDepositIAndWithdrawalModal, { ticker, type });
  };
  return (
    <Screen testID={name}>
      <Screen.ContentView style={{ gap: SPACE.l }}>
        <Text.Heading>{t(`funds.select.${type}`)}</Text.Heading>
        <VerificationAlert direction={operationOf(type)} />
        <DepositCurrencyList
          onCurrencySelect={choose}
          payer={type === 'withdrawal' ? BALANCE_PAYERS.withdrawal : undefined}
        />
      </Screen.ContentView>
    </Screen>
  );
}
