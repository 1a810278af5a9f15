/*
 * Shows the customer's active credit line, or what stands in for it. The screen component runs the
 * query and sets the header, then chooses between the login state, the loading or failed state,
 * the empty state and the loan itself. The choice rests on undefined and null meaning different
 * things: undefined is no answer yet, null is an answer without a loan. Only CreditLine receives a
 * loan, so it can read the ratios without checks.
 */
import {
  BorrowHeaderButtons,
  BorrowHistoryButton,
} from '#/features/borrow/components/BorrowHeaderButtons';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { browserOpen } from '#/platform/browserOpen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertWarning,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  ResultSimple,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  InstitutionalLoanFundingSection,
  InstitutionalLoanLtvScaleSection,
} from '../components/creditLineSections';
import {
  type InstitutionalLoanCreditLine,
  InstitutionalLoanStatus,
  institutionalLoanActiveQuery,
} from '../core/institutionalLoan';

/**
 * The info and history buttons are there in every state. The support button needs a loan to refer
 * to, so it appears only once an id is known; a closed loan still has one.
 */
function InstitutionalLoanHeaderButtons({ loanId }: { loanId?: string }) {
  const navigation = useNavigation();
  return (
    <BorrowHeaderButtons>
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('InstitutionalLoanInfo')}
        testID="Info"
      />
      <BorrowHistoryButton
        subTab="institutionalLoan"
        testID="InstitutionalLoan/header/historyButton"
      />
      {loanId !== undefined && (
        <SupportTransactionHeaderButton
          transaction={{ id: String(loanId), type: SupportTransactionType.InstitutionalLoan }}
        />
      )}
    </BorrowHeaderButtons>
  );
}

/**
 * Serves customers without a loan and those whose loan is closed. The scale is drawn without a
 * loan, and the button leads to the loans page of the institutional site. The test ID is the same
 * as that of the loaded screen.
 */
function InstitutionalLoanStateEmpty() {
  return (
    <Screen testID="InstitutionalLoan">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <InstitutionalLoanLtvScaleSection />
        <ResultSimple
          text={t('screen.institutionalLoan.resultEmpty.text')}
          title={t('screen.institutionalLoan.resultEmpty.label')}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => browserOpen(`${envServer().institutional}/loans`)}
          testID="InstitutioanalLoanLearnMore"
          text={t('screen.institutionalLoan.learnMore')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Warnings come first, then the scale, the amounts and the funding terms. The margin call warning
 * includes the level itself: with a level of 0.7 it shows at 0.7 but not at 0.69. An unpaid fee
 * also has to pass hasBalance, because the string '0' is truthy. The block of amounts is left out
 * when the amount, the collateral and the opening date are all missing, so no empty container
 * remains.
 */
function CreditLine({ loan }: { loan: InstitutionalLoanCreditLine }) {
  const { maybeHide } = useBalanceHidden();
  const { amount, collateral, createdAt, ticker, unpaidFunding } = loan;
  // Amounts of the loan, its collateral and the unpaid fees are all in the loan's own currency,
  // and all of them follow the hidden balance setting.
  const amountText = (value: string) => maybeHide(formatMoney(value, ticker));
  return (
    <Screen testID="InstitutionalLoan">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }} withRefresh>
        {new Decimal(loan.currentLTV).gte(loan.marginCallLTV) && (
          <AlertWarning testID="InstitutionalLoan/marginCall">
            <AlertWarning.Text>{t('screen.institutionalLoan.marginCallAlert')}</AlertWarning.Text>
          </AlertWarning>
        )}
        {unpaidFunding && hasBalance(unpaidFunding) && (
          <AlertWarning testID="InstitutionalLoan/unpaid">
            <AlertWarning.Text>
              {t('screen.institutionalLoan.unpaidAlert', {
                amount: amountText(unpaidFunding),
              })}
            </AlertWarning.Text>
          </AlertWarning>
        )}
        <InstitutionalLoanLtvScaleSection loan={loan} />
        {(amount ?? collateral ?? createdAt) != null && (
          <Row.Container>
            {amount && (
              <RowSimple text={amountText(amount)} title={t('screen.institutionalLoan.amount')} />
            )}
            {collateral && (
              <RowSimple
                text={amountText(collateral)}
                title={t('screen.institutionalLoan.collateral')}
              />
            )}
            {createdAt && (
              <RowSimple
                text={dateFormatSeconds(createdAt)}
                title={t('screen.institutionalLoan.opened')}
              />
            )}
          </Row.Container>
        )}
        <InstitutionalLoanFundingSection loan={loan} />
      </Screen.Content>
    </Screen>
  );
}

/** The credit line of an institutional customer. */
export function InstitutionalLoanScreen() {
  const isLoggedIn = useIsLoggedIn();
  const { data: loan, isError, refetch } = useQuery(institutionalLoanActiveQuery());
  // Set before the early returns, because hooks have to run in the same order on each render. The
  // title therefore stands in all states, and the support button joins when the loan arrives.
  useNavigationOptions(useNavigation(), {
    headerRight: () => <InstitutionalLoanHeaderButtons loanId={loan?.id} />,
    headerTitle: t('screen.institutionalLoan.title'),
  });

  // Login is checked before the loan, so a guest is asked to log in and doesn't see a loading or
  // failed state.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Covers both waiting and failure; `isError` and `refetch` let the state component tell them
  // apart and try again.
  if (loan === undefined) {
    return (
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        title={t('screen.institutionalLoan.failed')}
      />
    );
  }
  // Null has passed the check above and ends here. A loan without a status isn't taken for a
  // closed one and is shown.
  if (!loan || loan.status === InstitutionalLoanStatus.Close)
    return <InstitutionalLoanStateEmpty />;
  return <CreditLine loan={loan} />;
}
