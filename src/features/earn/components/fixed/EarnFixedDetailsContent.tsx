/*
 * Shows one running fixed investment, picked by the route's id from the list of all, and lets the
 * user close it early. The opening time comes from the list or, failing that, from the history;
 * the completed investment then feeds the progress bar, the rows, the optional blocks and the
 * close button. Closing takes one of two ways, depending on whether the plan is known to pay no
 * periodic interest. Without a matching investment the screen gives way to `EarnPlanAbsent`.
 */
import { actionSubject } from '#/shared/action/actionSubject';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDeleteSecondary,
  ButtonSimple,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  SPACE,
  toastWarningShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import { historyEarnFixedQuery } from '../../core/api/earnFixedHistory';
import {
  type EarnFixedInvestment,
  earnFixedCloseInvestmentMutation,
  earnFixedInvestmentsQuery,
} from '../../core/api/earnFixedInvestments';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { earnFixedCanClose, lendingPlanPaymentDate } from '../../core/earnFixedDates';
import { earnCaptureOutcome, earnCapturePlanClose } from '../../utils/earnCapture';
import { earnFixedPeriodicClose } from '../../utils/earnFixedPeriodicClose';
import { earnGainFormat, earnPeriodFormat, earnRateFormat } from '../../utils/earnFormat';
import { useEarnCloseAction } from '../../utils/useEarnCloseAction';
import { EarnFixedDetailsDepositRow, EarnPlanAbsent, EarnPlanHead } from '../EarnPlanHead';
import { EarnRewardCurrencyRow } from '../rewardCurrency/EarnRewardCurrencyRow';
import { EarnFixedCheckpoints } from './EarnFixedCheckpoints';
import { EarnFixedProgress } from './EarnFixedProgress';
import { EarnFixedClosePlanModal } from './fixedCloseModals';
import { EarnFixedPayoutSchedule, EarnFixedPeriodicRows } from './periodicTerms';
import { EarnBandedAprRow, EarnBandedPlanWidget, EarnBandScaleList } from './rateBands';

/** Asks, closes, and gives the amount that has come back. */
async function planClose(investment: EarnFixedInvestment) {
  // `amount` is the deposit; it goes into the periodic close as an input and is itself the result
  // of the plain one.
  const { amount, id, period, periodicPayouts } = investment;
  // Where it isn't told how interest is paid, the exchange says what comes back.
  if (periodicPayouts !== false) {
    const source = 'fixed_plan_close_from_details';
    return earnFixedPeriodicClose({ amount, id, period, source, ticker: investment.ticker });
  }
  // The order matters: the request is sent after the modal's promise resolves, and a rejection
  // there skips it. The plain way returns the deposit as it stands in the investment, not a figure
  // from the response.
  await modalPresent(EarnFixedClosePlanModal, investment);
  await mutationExecute(earnFixedCloseInvestmentMutation(), { id });
  return amount;
}

function CloseButton({ investment }: { investment: EarnFixedInvestment }) {
  const { openedAt, period, planId, rate, ticker } = investment;
  // Anchored to the opening time, which may still be undefined while the history loads.
  const now = useExchangeTime({ anchor: openedAt });
  const type = EarnFilterTabs.Fixed;
  const event = { apr: rate, autoSavings: null, duration: period, planId, specialOffer: false };

  // The promise handed on covers the asking as well as the closing, so a rejected modal and a
  // failed request take the same path. The callback adds the error it is given to the details of
  // the plan.
  const close = useAction(
    () =>
      earnCaptureOutcome(planClose(investment), (error) =>
        earnCapturePlanClose({ ...event, error, ticker, type }),
      ),
    useEarnCloseAction(ticker, type),
  );

  return (
    <ButtonSimple
      Button={ButtonDeleteSecondary}
      loading={close.isPending}
      onPress={() => {
        // Whether the plan can be closed is decided on the press, with the time of the latest
        // render. The button therefore stays active, and a plan that can't be closed answers with
        // a warning instead of a dialog.
        if (earnFixedCanClose(investment, now)) void close.run();
        else toastWarningShow(t('lendingDetails.toastWarning.autoClose'));
      }}
      testID="Earn/details/close"
      text={t('lendingDetails.closeEarly')}
    />
  );
}

/** One running fixed investment. */
export function EarnFixedDetailsContent() {
  const { name, params } = useRoute<'EarnPlanDetails'>();
  const query = useQuery(earnFixedInvestmentsQuery());
  // Undefined while the list loads, but also when the plan isn't in it, for instance once it has
  // dropped out after closing.
  const found = query.data?.find(({ id }) => id === params.id);
  // The history tells the opening time in any case.
  const record = useQuery(historyEarnFixedQuery(params.id), {
    enabled: found !== undefined && found.openedAt == null,
  });
  // The list's own time wins. Until the history answers, `openedAt` may be undefined and the rest
  // of the screen is drawn all the same; the progress bar stays away until then.
  const investment = found && { ...found, openedAt: found.openedAt ?? record.data?.openedDate };
  // The query goes along so that the replacement can tell loading from failure, and the subject
  // links it to a close of this very id.
  if (!investment) {
    const closing = actionSubject(earnFixedCloseInvestmentMutation, params.id);
    return <EarnPlanAbsent closing={closing} query={query} />;
  }

  // `rateBands` and `payouts` have to be arrays, as their length is read without a check, while
  // `periodic` and the checkpoints may be absent. The tests below compare with `> 0` because a
  // bare length of 0 would be handed to React as a child, and React Native can't draw a number
  // outside a text.
  const { earlyClosureCheckpoints, payouts, periodic, rateBands, ticker } = investment;
  const apr = earnRateFormat(investment.rate);
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <EarnPlanHead
          caption={t('lendingDetails.interestAtTerm')}
          figure={earnGainFormat(investment.interestAmount, ticker)}
          ticker={ticker}
        />
        <EarnFixedProgress investment={investment} />
        <Row.Container>
          <EarnFixedDetailsDepositRow isMaskable amount={investment.amount} ticker={ticker} />
          <EarnBandedAprRow bands={rateBands} text={apr} ticker={ticker} />
          <RowSimple
            text={earnPeriodFormat(investment.period)}
            title={t('earn.v2.activePlan.term')}
          />
          <RowSimple
            text={dateFormat(lendingPlanPaymentDate(investment))}
            title={t('earn.v2.activePlan.paymentDate')}
          />
          <EarnRewardCurrencyRow investment={investment} />
        </Row.Container>
        {rateBands.length > 0 && (
          <EarnBandedPlanWidget>
            <EarnBandScaleList bands={rateBands} ticker={ticker} />
          </EarnBandedPlanWidget>
        )}
        {periodic && (
          <Row.Container>
            <EarnFixedPeriodicRows periodic={periodic} ticker={ticker} />
          </Row.Container>
        )}
        {payouts.length > 0 && <EarnFixedPayoutSchedule payouts={payouts} ticker={ticker} />}
        {earlyClosureCheckpoints && earlyClosureCheckpoints.length > 0 && (
          <EarnFixedCheckpoints
            isMaskable
            baseDate={dateFromSeconds(investment.openedAt)}
            checkpoints={earlyClosureCheckpoints}
            ticker={ticker}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <CloseButton investment={investment} />
      </Screen.ButtonContainer>
    </Screen>
  );
}
