/*
 * Repays a whole loan from the spot balance in one request that carries just the currency. Before
 * sending it, the action reads the loan again and stops if its amount differs from the one on
 * screen. The debt and the live spot balance give the shortfall, while `shortBalance` remembers
 * the balance last known to be too small. The warning needs both: a shortfall now, and a balance
 * that hasn't changed since. The button stays usable during a shortfall, so the exchange has the
 * last word.
 */
import { useState } from 'react';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertWarning,
  ButtonSimple,
  ModalClosedError,
  Row,
  RowSimple,
  Screen,
  SPACE,
  toastInfoShow,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BorrowLoanAbsent } from '../components/loan/BorrowLoanAbsent';
import { AmountRow, DebtRows } from '../components/loan/loanRows';
import {
  borrowActiveRead,
  borrowSpotCloseMutation,
  useBorrowActive,
} from '../core/api/borrowActive';
import { BorrowFullyRepayErrorCode, BorrowTab } from '../core/borrowEnums';
import { borrowDebtKnown } from '../core/borrowFigures';
import { borrowNavigateToList, borrowSuccessOpen } from '../utils/borrowActions';
import { borrowRepayCaptureError, borrowRepayCaptureSuccess } from '../utils/borrowCapture';

/** Pays all of a loan from the spot balance. */
export function BorrowFullyRepayScreen() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const { ticker } = useRoute<'BorrowFullyRepay'>().params;
  const loan = useBorrowActive(ticker);
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  const { maybeHide } = useBalanceHidden();
  const [shortBalance, setShortBalance] = useState<string>();
  // Undefined means that the balances haven't loaded, while a loaded set without this ticker
  // counts as '0'. The string '0' is truthy, so it still passes the check below and gives a
  // shortfall.
  const available = spot && (spot[ticker]?.available ?? '0');
  // With a debt of 10.5 and 10 available this is 0.5, and `isShort` is true. With 11 available it
  // is -0.5, which is no shortfall.
  const missing =
    loan && available ? new Decimal(borrowDebtKnown(loan).value).minus(available) : undefined;
  const isShort = missing?.gt(0) ?? false;
  // Setting state while rendering is allowed in React as long as a condition ends it: after this
  // call `shortBalance` is defined, so it doesn't run again. It records the first balance that was
  // too small, so the warning is there from the start.
  if (shortBalance === undefined && isShort) setShortBalance(available);
  // The debt grows while the user adds to the balance: whether that is enough, the exchange says.
  const wasShort = shortBalance !== undefined && shortBalance === available;

  // Remembers the refused balance, which brings the warning up for it. Say 10 was too little, the
  // user adds 0.2 and the debt is 10.5: the warning went away at 10.2 and returns after this
  // refusal. It then explains the error, which is marked as shown. If the warning was already
  // there, the error stays unmarked.
  const refusalNote = (error: unknown) => {
    borrowRepayCaptureError(error, ticker);
    if (isApiError(error) && error.data.code === BorrowFullyRepayErrorCode.NotEnoughBalance) {
      setShortBalance(available);
      // Where the figures here don't explain the refusal, the exchange's words do.
      if (isShort && !wasShort) actionErrorMarkShown(error);
    }
    throw error;
  };
  const repay = useAction(
    async () => {
      // Reads the loan anew instead of using the rendered one, as the user agreed to the sum on
      // screen. A loan that is gone has an undefined amount, which differs too, and gets its own
      // message.
      const now = await borrowActiveRead(ticker)();
      if (now?.amount !== loan?.amount) {
        toastInfoShow(t(now ? 'borrow.repay.changed' : 'borrow.gone.title', { ticker }));
        throw new ModalClosedError();
      }
      await mutationExecute(borrowSpotCloseMutation(), { currency: ticker }).catch(refusalNote);
      borrowRepayCaptureSuccess(ticker);
    },
    {
      whereToLook: t('borrow.whereToLook'),
      doneText: () => t('borrow.success.title'),
      leadsTo: 'BorrowSuccess',
      onDone: () => borrowSuccessOpen(navigation),
      // The debt may or may not be paid, so the user lands on the list of running loans, where the
      // answer will show.
      onUnknown: () => borrowNavigateToList(navigation, features, BorrowTab.Active),
    },
  );

  // Has to stay below the hooks. `isEnding` covers the time when the loan is already gone but this
  // repayment is still pending.
  if (!loan) return <BorrowLoanAbsent isEnding={repay.isPending} ticker={ticker} />;
  const debt = borrowDebtKnown(loan);
  return (
    <Screen testID="BorrowFullyRepay">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <AmountRow label={t('borrow.repay.youPay')} ticker={ticker} {...debt} />
        <Row.Container>
          <DebtRows loan={loan} />
          <RowSimple text={t('balanceSelect.spot.title')} title={t('borrow.repay.from')} />
          <RowSimple
            text={maybeHide(formatMoney(available, ticker))}
            title={t('borrow.repay.available')}
          />
        </Row.Container>
        {wasShort && isShort && !repay.isPending && (
          <BalanceGapAlert
            amount={debt.value}
            balance={BalanceType.Spot}
            otherwise={
              <AlertWarning testID="BorrowFullyRepay/short">
                <AlertWarning.Text>
                  {t('borrow.repay.missing', { amount: formatMoney(missing, ticker) })}
                </AlertWarning.Text>
              </AlertWarning>
            }
            ticker={ticker}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation question={debt.value}>
        <ButtonSimple
          loading={repay.isPending}
          onPress={() => repay.run()}
          testID="BorrowFullyRepay/submit"
          text={t('borrow.active.repay')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
