// The form that opens a fixed plan.

import { TarnwickEarnOpenSection } from '#/features/tarnwick/components/tarnwickSections';
import { useAction } from '#/shared/action/useAction';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ModalClosedError,
  modalPresent,
  SPACE,
  Styles,
  toastErrorShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import { earnOpenLendingPlanMutation } from '../../core/api/earnFixedInvestments';
import {
  type EarnFixedPlan,
  type EarnFixedProfit,
  earnFixedPlansQuery,
} from '../../core/api/earnFixedPlans';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { fixedSchema } from '../../core/earnOpenRules';
import { type EarnRewardCurrency, earnRewardCurrencySave } from '../../core/earnRewardCurrency';
import { useEarnFixedDraft } from '../../core/useEarnFixedDraft';
import type { EarnFixedOpened } from '../../earnGroup';
import {
  EarnCapturePlanConfirmStatus,
  EarnCaptureSettingsAction,
  earnCapturePlanConfirm,
  earnCapturePlanCreate,
  earnCaptureSettingsClick,
} from '../../utils/earnCapture';
import {
  earnFixedSchedulePeriodicSteps,
  earnFixedScheduleSteps,
} from '../../utils/earnFixedSchedule';
import { earnPopToActive } from '../../utils/earnNavigation';
import { EarnBandedPlanWidget, EarnBandScaleList } from '../fixed/rateBands';
import { EarnFixedPlans } from './EarnFixedPlans';
import { EarnAmountField, EarnOpenPage, useEarnAmountEntry } from './EarnOpenPage';
import { EarnFixedSchedule, EarnForecastFailed, PlanInterest } from './expectedEarnings';
import { EarnFixedOptionsExperiment, EarnPeriodicCard, EarnRewardPickCard } from './fixedOptions';
import { EarnOpenPlanModal } from './openModals';

/**
 * What the form held when the button was pressed. `profitRead` is a function rather than a value,
 * so that the forecast is read as part of the action and not taken from the last render.
 */
type Order = {
  amount: string;
  isPeriodic: boolean;
  plan: EarnFixedPlan;
  profitRead: () => Promise<EarnFixedProfit>;
  reward: EarnRewardCurrency;
  rewardTicker: string;
};

/** Asks the user, then opens the plan on the very terms that were shown. */
async function planOpen({
  amount,
  isPeriodic,
  plan,
  profitRead,
  reward,
  rewardTicker,
}: Order): Promise<EarnFixedOpened> {
  const { id, ticker } = plan;
  // Everything after this uses this one forecast: the modal shows it and the request carries its
  // versions. Reading it again further down could open the plan on terms the user hasn't seen.
  const profit = await profitRead();
  // Periodic payouts were asked for, but the forecast has none. Going on would quietly open a plan
  // without them, so the user gets a toast and the action ends as if a modal had been closed.
  if (isPeriodic && !profit.periodic) {
    toastErrorShow(t('earn.advancedSettings.periodic.absent'));
    throw new ModalClosedError();
  }
  const { blendedApr, earlyClosureCheckpoints, periodic, rateBands, rateBandVersion } = profit;
  // Serves both as the content of the modal and as the base of the result, so the success screen
  // repeats what was confirmed.
  const shown = {
    ...plan,
    allocatedBands: rateBands,
    amount,
    blendedApr,
    earn: profit.profit,
    payoutsCount: periodic?.payoutsCount,
  };
  // True when the pick is neither the reward currency in force nor the default. With BTC in force
  // and USDT as default, picking ETH shows the disclaimer, while going back to USDT doesn't.
  const showRewardDisclaimer =
    rewardTicker !== reward.ticker && rewardTicker !== reward.defaultTicker;
  // Stands outside the `try` on purpose: when the user declines, the rejection leaves the function
  // here, with nothing saved, sent or reported.
  await modalPresent(EarnOpenPlanModal, {
    ...shown,
    earlyClosureCheckpoints,
    periodic,
    rewardTicker,
    showRewardDisclaimer,
  });

  // Sends two events for each outcome, one on the creation and one on the confirmation; a null
  // `error` means success. The rate reported is the first one present of blended, bonus and base:
  // with no blended rate, a bonus rate of 6 and a base rate of 5, it is 6.
  const report = (error: CaptureErrorRecord | null, investmentId?: string) => {
    earnCapturePlanCreate({
      amount,
      apr: blendedApr ?? plan.bonusRate ?? plan.rate,
      autoSavings: null,
      duration: null,
      error,
      id: investmentId,
      periodicPayouts: periodic != null,
      planId: id,
      reward: { defaultTicker: reward.defaultTicker, ticker: rewardTicker },
      specialOffer: false,
      ticker,
      type: EarnFilterTabs.Fixed,
    });
    const { Failed, Success } = EarnCapturePlanConfirmStatus;
    earnCapturePlanConfirm({ id: investmentId ?? null, status: error ? Failed : Success });
  };
  try {
    // The reward currency is saved before the plan is opened. If saving fails, the plan isn't
    // opened, and the failure goes through the same `catch`.
    await earnRewardCurrencySave(id, reward, rewardTicker);
    // `isPeriodic` itself isn't sent. The request carries the version of the payout terms from the
    // forecast, or null when the forecast has no periodic part.
    const periodicTermsVersion = periodic?.termsVersion ?? null;
    const opened = await mutationExecute(earnOpenLendingPlanMutation(), {
      amount,
      id,
      periodicTermsVersion,
      rateBandVersion,
    });
    report(null, opened.id);
    // What the answer leaves out is as it was confirmed.
    return {
      ...shown,
      allocatedBands: opened.rateBands.length > 0 ? opened.rateBands : rateBands,
      blendedApr: opened.blendedApr ?? blendedApr,
    };
  } catch (error) {
    // Only an answer from the API counts as a failed opening in the events. Other errors say
    // nothing sure about the outcome, so they are passed on unreported; the rethrow lets the
    // action deal with both kinds.
    if (isApiError(error)) report(captureErrorMake(error));
    throw error;
  }
}

/** Whether the user's bonus already reaches the best rate that the currency pays anybody. */
function useIsMaxBonusLevel(plans: EarnFixedPlan[], ticker: string): boolean {
  // The comparison is with the general list of plans, matched by currency. Until that list has
  // loaded there is no best rate, and the result is false.
  const best = useQuery(earnFixedPlansQuery()).data?.find(
    (rate) => rate.ticker === ticker,
  )?.maxBonusRate;
  // One plan at the best rate is enough: with a best of 8, bonus rates of 7 and 8 give true.
  // `Decimal` compares by value, where strings would compare by character.
  return plans.some(({ bonusRate }) => best && bonusRate && new Decimal(bonusRate).gte(best));
}

/**
 * The picks for plan, payouts and reward live in the route params and not in local state: the
 * controls below write them with `setParams`, and the advanced settings screen is opened with the
 * same values. The amount comes from the entry hook, and the draft combines it all into a
 * forecast.
 */
export function EarnFixedContent({ plans }: { plans: EarnFixedPlan[] }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const now = useExchangeTime({ anchor: undefined });
  const { periodicPayouts, planId, rewardPick, ticker } = useRoute<'EarnOpen'>().params;
  // A plan that can't be invested in is treated as not picked, even if the route names it. The
  // button then asks to pick one first.
  const plan = plans.find(({ canInvest, id }) => canInvest && id === planId);
  const entry = useEarnAmountEntry(ticker);
  const { amount, available, isSettled } = entry;
  const draft = useEarnFixedDraft({ amount, isSettled, periodicPayouts, plan, rewardPick, ticker });
  // The interest and the schedule draw on `lastProfit`, and the interest is dimmed while loading.
  // The payout card reads `profit`, and the rate bands use it too, falling back to the plan's own
  // bands.
  const { isPeriodic, lastProfit, profit, profitRead, reward, rewardTicker } = draft;
  const isMaxBonusLevel = useIsMaxBonusLevel(plans, ticker);

  const open = useAction(planOpen, {
    whereToLook: t('earn.whereToLook'),
    doneText: () => t('earn.success.opened'),
    leadsTo: 'EarnPlanSuccess',
    // Replaces the form, so that going back from the success screen doesn't return to an order
    // already placed.
    onDone: (fixed) => navigation.replace('EarnPlanSuccess', { fixed, type: 'fixed' }),
    // When it can't be told whether the plan was opened, the user is led to the active fixed
    // plans, where it would show up.
    onUnknown: () => earnPopToActive(navigation, EarnFilterTabs.Fixed),
  });
  // The balance drops a moment before the screen is replaced.
  const problem = amount && !open.isPending ? fixedSchema({ amount, available, plan }) : undefined;

  // Passes on the values of this render, so later edits of the form don't reach an order under
  // way. `problem` is also left unset during that time, as the lower balance would make the amount
  // look too high.
  const submit = () => {
    if (plan) void open.run({ amount, isPeriodic, plan, profitRead, reward, rewardTicker });
  };

  // Hands over the raw route params rather than the draft's resolved values, so a choice the user
  // hasn't made stays unmade on the next screen.
  const handleAdvancedSettingsPress = () => {
    if (!plan) return;
    earnCaptureSettingsClick(EarnCaptureSettingsAction.Open, ticker);
    navigation.navigate('EarnAdvancedSettings', {
      amount,
      periodicPayouts,
      planId: plan.id,
      rewardPick,
      ticker,
    });
  };

  // An empty amount yields no `problem`, which leaves it to `draft.canOpen` to hold the button
  // back. A failed forecast replaces the interest with a retry. The payout card is dropped only on
  // an explicit `false`, so a plan that doesn't state its availability still gets it.
  return (
    <EarnOpenPage
      isPending={open.isPending}
      isReady={!problem && draft.canOpen}
      onSubmit={submit}
      submitText={t(plan ? 'earn.open.submit' : 'earn.open.pickFirst')}
    >
      <EarnFixedPlans
        control={{ onChange: (id) => navigation.setParams({ planId: id }), value: plan?.id }}
        isMaxBonusLevel={isMaxBonusLevel}
        plans={plans}
        style={styles.plans}
      />
      <EarnAmountField
        entry={entry}
        isPending={open.isPending}
        plan={plan}
        problem={problem}
        testID="Lending/open/fixed/amount"
      />
      {draft.hasFailed && <EarnForecastFailed error={draft.error} onRetry={draft.retry} />}
      {isLoggedIn && !draft.hasFailed && (
        <PlanInterest
          bands={lastProfit?.rateBands}
          profit={lastProfit?.profit}
          style={draft.isLoading && styles.awaited}
          ticker={ticker}
        />
      )}
      {plan && isLoggedIn && (
        <EarnFixedOptionsExperiment
          onAdvancedSettingsPress={handleAdvancedSettingsPress}
          style={styles.options}
        >
          {plan.periodicPayoutsAvailable !== false && (
            <EarnPeriodicCard
              isAbsent={draft.hasNoPayouts}
              isLoading={draft.isLoading}
              onValueChange={(value) => navigation.setParams({ periodicPayouts: value })}
              quote={profit?.periodic}
              ticker={ticker}
              value={isPeriodic}
            />
          )}
          <EarnRewardPickCard
            onPick={(pick) => navigation.setParams({ rewardPick: pick })}
            reward={reward}
            value={rewardTicker}
          />
        </EarnFixedOptionsExperiment>
      )}
      {plan && plan.rateBands.length > 0 && (
        <EarnBandedPlanWidget>
          <EarnBandScaleList bands={profit?.rateBands ?? plan.rateBands} ticker={ticker} />
        </EarnBandedPlanWidget>
      )}
      <TarnwickEarnOpenSection ticker={ticker} />
      <EarnFixedSchedule
        steps={
          lastProfit?.periodic
            ? earnFixedSchedulePeriodicSteps(t, lastProfit.periodic)
            : earnFixedScheduleSteps(t, plan?.period, now)
        }
      />
    </EarnOpenPage>
  );
}

const styles = Styles.create({
  plans: { marginBottom: SPACE.s },
  awaited: { opacity: 0.5 },
  options: { gap: SPACE.m },
});
