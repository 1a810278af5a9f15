/*
 * Shows one running loan, found by the route's ticker, and offers two ways out of it: closing it
 * at once, or moving on to a repay screen. Closing asks for confirmation, then sends a mutation
 * that names the loan by currency, and success leads to the success screen. Repaying changes
 * nothing here: a modal resolves with a route name, and the screen navigates there with the same
 * ticker. The pending state of the close action ties the parts together, as it disables repay,
 * puts the close button into loading and goes to the absent state.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import ChartPie from 'lucide-react-native/icons/chart-pie';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Percent from 'lucide-react-native/icons/percent';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonDelete,
  ButtonSecondary,
  ButtonSimple,
  Modal,
  ModalConfirmRecord,
  type ModalProps,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds, dayFormat } from '#/shared/time/dateFormat';
import {
  BorrowAdditionalDataChartContainer,
  LOAN_MARKET,
} from '../components/BorrowAdditionalData';
import { BorrowLoanAbsent } from '../components/loan/BorrowLoanAbsent';
import {
  AmountRow,
  AssetRow,
  BorrowMethodRow,
  DebtRows,
  HeaderView,
} from '../components/loan/loanRows';
import {
  type BorrowActive,
  borrowActiveRead,
  borrowCloseMutation,
  useBorrowActive,
} from '../core/api/borrowActive';
import { borrowDebtFormat, borrowDebtKnown } from '../core/borrowFigures';
import { useBorrowDailyFee } from '../core/borrowHooks';
import { borrowSuccessOpen } from '../utils/borrowActions';
import {
  borrowActiveDetailsCaptureCloseError,
  borrowActiveDetailsCaptureCloseSuccess,
} from '../utils/borrowCapture';

/**
 * The text is written from `now`, the loan that ModalConfirmRecord hands to its children, and not
 * from the payload, so the sum in the question belongs to the record the modal holds at that
 * moment. Confirming resolves without a value, since the caller needs just the consent.
 */
function BorrowCloseModal({ onReject, onResolve, payload: loan }: ModalProps<BorrowActive>) {
  return (
    <ModalConfirmRecord
      Button={ButtonDelete}
      closeText={t('borrow.close.keep')}
      confirmText={t('borrow.close.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      // The interest grows by itself.
      questionOf={({ amount }) => amount}
      read={borrowActiveRead(loan.asset)}
      record={loan}
      testID="BorrowCloseModal"
    >
      {(now) => (
        <>
          <Modal.Title>{t('borrow.close.title')}</Modal.Title>
          <Modal.Text>{t('borrow.close.text', { amount: borrowDebtFormat(now) })}</Modal.Text>
        </>
      )}
    </ModalConfirmRecord>
  );
}

/**
 * The members double as route names: what the modal resolves with goes straight to
 * `navigation.navigate`, so a new member needs a screen that takes a `ticker` param.
 */
type RepayRoute = 'BorrowFullyRepay' | 'BorrowPartiallyRepay';

/**
 * Turns a press into a route name and leaves the navigation to the caller.
 */
function BorrowRepayMethodModal({ onReject, onResolve }: ModalProps<undefined, RepayRoute>) {
  return (
    <Modal onClose={onReject} testID="BorrowRepayMethodModal">
      <Modal.Content contentContainerStyle={styles.methods}>
        <Modal.Title>{t('borrow.method.title')}</Modal.Title>
        <BorrowMethodRow
          Icon={CircleCheck}
          onPress={() => onResolve('BorrowFullyRepay')}
          testID="BorrowMethod/fully"
          title={t('borrow.method.fully')}
        />
        <BorrowMethodRow
          Icon={ChartPie}
          onPress={() => onResolve('BorrowPartiallyRepay')}
          testID="BorrowMethod/partially"
          title={t('borrow.method.partially')}
        />
      </Modal.Content>
    </Modal>
  );
}

/**
 * Takes the loan as given and looks up just the daily fee, by asset. The liquidation price depends
 * on `hasBalance`, so a loan without a price to show lacks that row instead of having an empty
 * one.
 */
function LoanFigures({ loan }: { loan: BorrowActive }) {
  const { asset, liqPrice, openAt, updateAt } = loan;
  const fee = useBorrowDailyFee(asset);
  return (
    <>
      <View style={styles.head}>
        <HeaderView
          Icon={Percent}
          label={t('borrow.dailyFee')}
          value={formatRatioAsPercent(fee, { prec: 4 })}
        />
        <HeaderView
          Icon={CalendarDays}
          label={t('borrow.details.openAt')}
          value={dayFormat(openAt)}
        />
      </View>
      <AmountRow isMaskable ticker={asset} {...borrowDebtKnown(loan)} />
      <Row.Container>
        <AssetRow ticker={asset} />
        <DebtRows isMaskable loan={loan} />
        {hasBalance(liqPrice) && (
          <RowSimple
            text={formatMoney(liqPrice, CURRENCY_STABLE)}
            title={t('borrow.details.liqPrice')}
          />
        )}
        <RowSimple text={dateFormatSeconds(updateAt)} title={t('borrow.details.updateAt')} />
      </Row.Container>
      <BorrowAdditionalDataChartContainer meta={LOAN_MARKET} />
    </>
  );
}

/** One running loan, with the ways to end it. */
export function BorrowActiveDetailsScreen() {
  const navigation = useNavigation();
  const { ticker } = useRoute<'BorrowActiveDetails'>().params;
  const loan = useBorrowActive(ticker);
  const close = useAction(
    async (open: BorrowActive) => {
      // Has to settle before the request goes out: a dismissed modal rejects, and the lines below
      // then don't run.
      await modalPresent(BorrowCloseModal, open);
      // The error is captured and thrown again. Swallowed here, it would let the success capture
      // below run, and the action would end as if the loan had been closed.
      await mutationExecute(borrowCloseMutation(), { currency: ticker }).catch((error: unknown) => {
        borrowActiveDetailsCaptureCloseError(error, ticker);
        throw error;
      });
      borrowActiveDetailsCaptureCloseSuccess(ticker);
    },
    {
      whereToLook: t('borrow.whereToLook'),
      doneText: () => t('borrow.success.title'),
      leadsTo: 'BorrowSuccess',
      onDone: () => borrowSuccessOpen(navigation),
    },
  );
  const repay = () =>
    modalPresent(BorrowRepayMethodModal, undefined).then((route) =>
      navigation.navigate(route, { ticker }),
    );

  // Stands after the hooks, which React needs in the same order on each render. The loan can drop
  // out of the data while the close is still finishing, and `isEnding` lets the absent state tell
  // that case apart.
  if (!loan) return <BorrowLoanAbsent isEnding={close.isPending} ticker={ticker} />;
  return (
    <Screen testID="BorrowActiveDetails">
      <Screen.Content contentContainerStyle={styles.content}>
        <LoanFigures loan={loan} />
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          disabled={close.isPending}
          onPress={repay}
          style={styles.button}
          testID="BorrowDetails/repay"
          text={t('borrow.active.repay')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          loading={close.isPending}
          onPress={() => close.run(loan)}
          style={styles.button}
          testID="BorrowDetails/close"
          text={t('borrow.close.action')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m },
  head: { flexDirection: 'row', marginVertical: SPACE.xs },
  methods: { gap: SPACE.s },
  button: { flex: 1 },
});
