/*
 * Loads the active flexible investment for the route's ticker and lays out its details, with
 * actions to change, close, top up or withdraw. The screen owns the query and passes the record
 * down; the parts below it read that record and keep no copy of it. Changing and closing follow
 * the same path: ask in a modal where needed, start the mutation, then await the wrapper that
 * reports the outcome to analytics. Without a record, the absent view takes the place of the whole
 * screen.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { actionSubject } from '#/shared/action/actionSubject';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonDeleteSecondary,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  toastSuccessShow,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { dayFormat } from '#/shared/time/dateFormat';
import {
  type EarnFlexInvestment,
  earnFlexActiveOne,
  earnFlexAutoReInvestMutation,
  earnFlexCloseInvestmentMutation,
  earnFlexInvestmentHistoryQuery,
} from '../../core/api/earnFlexInvestments';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { useEarnFlexRate } from '../../core/useEarnFlexRate';
import {
  earnCaptureOutcome,
  earnCapturePlanClose,
  earnCapturePlanUpdate,
} from '../../utils/earnCapture';
import { earnGainFormat, earnRateFormat } from '../../utils/earnFormat';
import { useEarnCloseAction } from '../../utils/useEarnCloseAction';
import { EarnFixedDetailsDepositRow, EarnPlanAbsent, EarnPlanHead } from '../EarnPlanHead';
import { AutoSavingsToggle } from './AutoSavingsToggle';
import { EarnFlexDailyPayments } from './EarnFlexDailyPayments';
import { EarnFlexAutoSavingsModal, EarnFlexClosePlanDetailsModal } from './flexModals';

type Props = { investment: EarnFlexInvestment };

/**
 * One constant for the close analytics, the close action and the EarnOpen route, so that the three
 * agree on the kind of plan.
 */
const type = EarnFilterTabs.Flex;

/**
 * The switch shows isAutoReinvest from the record, not the value just pressed. A change that is
 * cancelled therefore leaves it as it was.
 */
function AutoSavings({ investment }: Props) {
  const { investedAmount, isAutoReinvest, maxRate, plan, ticker } = investment;
  const change = useAction(
    async (enable: boolean) => {
      // Only switching on asks for confirmation; switching off goes straight to the request. A
      // rejected modal promise leaves the function here, so no request is sent and nothing is
      // reported.
      if (enable) await modalPresent(EarnFlexAutoSavingsModal);
      // The request is already running when it is handed to earnCaptureOutcome, which gets the
      // promise and a callback that builds the event. The old and new fund amounts in that event
      // are both investedAmount, because this change moves no money.
      const request = mutationExecute(earnFlexAutoReInvestMutation(), { enable, ticker });
      await earnCaptureOutcome(request, (error) =>
        earnCapturePlanUpdate({
          apr: maxRate,
          autoSavings: enable,
          autoSavingsUpdated: true,
          error,
          fundsAdded: false,
          fundsNewAmount: investedAmount,
          fundsOldAmount: investedAmount,
          fundsRedeemed: false,
          planId: plan,
          ticker,
        }),
      );
      // Comes after the awaits, so the message can't appear before the request has been dealt
      // with.
      toastSuccessShow(t('earn.v2.reinvestToast.success'));
    },
    { whereToLook: t('earn.whereToLook') },
  );
  return (
    <AutoSavingsToggle
      isLoading={change.isPending}
      onValueChange={change.run}
      value={isAutoReinvest}
    />
  );
}

function CloseButton({ investment }: Props) {
  const { isAutoReinvest, maxRate, plan, ticker } = investment;
  const close = useAction(
    async () => {
      // The modal resolves with an investment record, which is kept because its amount becomes the
      // result of the action. The request below waits for this answer, so a rejection closes
      // nothing.
      const closed = await modalPresent(EarnFlexClosePlanDetailsModal, investment);
      const request = mutationExecute(earnFlexCloseInvestmentMutation(), { ticker });
      // The event needs a rate even when the record has none, so a null maxRate is sent as '-1'.
      // The duration is null for this kind of plan.
      await earnCaptureOutcome(request, (error) =>
        earnCapturePlanClose({
          apr: maxRate ?? '-1',
          autoSavings: isAutoReinvest,
          duration: null,
          error,
          planId: plan,
          specialOffer: false,
          ticker,
          type,
        }),
      );
      // Returns the amount from the record that the modal answered with, not from the one this
      // button was drawn with. The two can differ, since the modal is given a way to read the
      // position again.
      return closed.investedAmount;
    },
    useEarnCloseAction(ticker, type),
  );
  return (
    <ButtonSimple
      Button={ButtonDeleteSecondary}
      loading={close.isPending}
      onPress={() => close.run()}
      size="m"
      testID="Earn/details/close"
      text={t('lendingDetails.close')}
    />
  );
}

function Figures({ investment }: Props) {
  const { maybeHide } = useBalanceHidden();
  const navigation = useNavigation();
  // The accruals row is a link, so it is left out when its route isn't registered. The other rows
  // don't depend on it.
  const hasAccruals = useRouteIsRegistered('EarnFlexAccrual');
  const { accrued, investedAmount, openedAt, ticker } = investment;
  // The displayed rate comes from this hook, whereas the analytics events above send the record's
  // maxRate.
  const rate = useEarnFlexRate(investment);
  return (
    <Row.Container>
      <EarnFixedDetailsDepositRow isMaskable amount={investedAmount} ticker={ticker} />
      <RowSimple text={earnRateFormat(rate)} title={t('earn.v2.activePlan.apr')} />
      <RowSimple text={dayFormat(openedAt)} title={t('earn.v2.activePlan.opened')} />
      <RowSimple text={maybeHide(formatMoney(accrued, ticker))} title={t('earn.flex.accrued')} />
      {hasAccruals && (
        <Row
          onPress={() => navigation.navigate('EarnFlexAccrual', { ticker })}
          testID="Earn/details/accruals"
        >
          <Row.Title color="textHead">{t('earn.v2.accrual.title')}</Row.Title>
          <Icon Icon={ChevronRight} size={20} />
        </Row>
      )}
    </Row.Container>
  );
}

/** The user's position in a currency's flexible plan. */
export function EarnFlexDetailsContent() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'EarnPlanDetails'>();
  const { ticker } = params;
  // Controls just the add button. The withdraw button is drawn in either case, and with flex: 1 on
  // both, it fills the width when it is alone.
  const canAdd = useRouteIsRegistered('EarnOpen');
  const query = useQueryInfinite(earnFlexInvestmentHistoryQuery(earnFlexActiveOne(ticker)));
  // The query is built for one active position, so the first record of the first page is the one
  // to show. While loading, after a failure, or with an empty page, the optional chaining gives
  // undefined.
  const investment = query.data?.pages[0]?.data[0];
  if (!investment) {
    // Names the close mutation for this ticker, so that the absent view is told about a closing as
    // well as about the query. A position can be missing because it was just closed, not only
    // because it is loading or failed.
    const closing = actionSubject(earnFlexCloseInvestmentMutation, ticker);
    return <EarnPlanAbsent closing={closing} query={query} />;
  }
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <EarnPlanHead
          caption={t('earn.v2.activePlan.earned')}
          figure={earnGainFormat(investment.earned, ticker)}
          ticker={ticker}
        />
        <Figures investment={investment} />
        <AutoSavings investment={investment} />
        <CloseButton investment={investment} />
        <EarnFlexDailyPayments ticker={ticker} />
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        {canAdd && (
          <ButtonSimple
            onPress={() => navigation.navigate('EarnOpen', { ticker, type })}
            style={styles.button}
            testID="Earn/details/add"
            text={t('earn.flex.add')}
          />
        )}
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.navigate('EarnFlexWithdrawal', { ticker })}
          style={styles.button}
          testID="Earn/details/withdraw"
          text={t('earn.flex.withdraw')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({ content: { gap: SPACE.l }, button: { flex: 1 } });
