// The form that opens a flexible plan, or adds to it.

import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { modalPresent, Row, Text } from '#/shared/designSystem';
import { envRegionEarn } from '#/shared/env/utils/envRegion';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { earnFlexConsentQuery } from '../../core/api/earnFlexConsent';
import { earnFlexInvestMutation } from '../../core/api/earnFlexInvestments';
import type { EarnFlexPlan } from '../../core/api/earnFlexPlans';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { earnFlexEstimate, flexSchema } from '../../core/earnOpenRules';
import type { EarnFlexOpened } from '../../earnGroup';
import {
  earnCaptureOutcome,
  earnCapturePlanCreate,
  earnCapturePlanUpdate,
} from '../../utils/earnCapture';
import { earnGainFormat, earnRateFormat } from '../../utils/earnFormat';
import { earnPopToActive } from '../../utils/earnNavigation';
import { EarnFigureRow, EarnWorthRow } from '../EarnPlanHead';
import { AutoSavingsToggle } from '../flex/AutoSavingsToggle';
import { EarnDisclaimerModal } from '../notices/earnNotices';
import { EarnAPRChart } from './EarnAPRChart';
import { EarnAmountField, EarnOpenPage, useEarnAmountEntry } from './EarnOpenPage';
import { EarnOpenFlexPlanModal, earnFlexIsTopUp } from './openModals';

/**
 * Feeds both the estimate and its label, so that the two can't drift apart.
 */
const ESTIMATE_DAYS = 30;

/**
 * `withReinvest` may be undefined, which means the setting is neither chosen by the user nor known
 * from the plan.
 */
type Order = { amount: string; needsConsent: boolean; plan: EarnFlexPlan; withReinvest?: boolean };

/**
 * Runs in a strict order: consent where needed, then confirmation, then the request. Either modal
 * rejects when the user turns it down, and the function ends there with nothing sent.
 */
async function amountPlace({
  amount,
  needsConsent,
  plan,
  withReinvest,
}: Order): Promise<EarnFlexOpened> {
  const { amount: oldAmount, ticker } = plan;
  // `plan.amount` is replaced by what is being added, not by the new total; the earlier holding
  // moves to `oldAmount`. Adding 20 to a plan of 100 gives an `oldAmount` of 100 and a
  // `plan.amount` of 20.
  const opened = { oldAmount, plan: { ...plan, amount, isAutoReinvest: withReinvest } };
  if (needsConsent) await modalPresent(EarnDisclaimerModal);
  await modalPresent(EarnOpenFlexPlanModal, opened);

  // The request starts here, and the capture helper gets the running promise along with a callback
  // that builds the event for its outcome.
  const request = mutationExecute(earnFlexInvestMutation(), { amount, ticker, withReinvest });
  await earnCaptureOutcome(request, (error) => {
    const outcome = {
      apr: plan.maxRate,
      autoSavings: withReinvest,
      error,
      planId: plan.id,
      ticker,
    };
    // An existing position is reported as an update, with the sum as the new amount: 100 and 20
    // give 120. The reinvest setting is compared with the original `plan`, since the copy in
    // `opened` already holds the new one.
    if (oldAmount) {
      earnCapturePlanUpdate({
        ...outcome,
        autoSavingsUpdated: withReinvest !== plan.isAutoReinvest,
        fundsAdded: true,
        fundsNewAmount: Decimal.sum(amount, oldAmount).toFixed(),
        fundsOldAmount: oldAmount,
        fundsRedeemed: false,
      });
    } else {
      earnCapturePlanCreate({
        ...outcome,
        amount,
        duration: null,
        specialOffer: false,
        type: EarnFilterTabs.Flex,
      });
    }
  });
  return opened;
}

export function EarnFlexContent({ plan: livePlan }: { plan: EarnFlexPlan }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const hasTerms = Boolean(envRegionEarn().terms);
  // The query is off where the region has no terms, and `hasTerms` then keeps consent from being
  // asked. While the answer is loading, consent counts as missing; the modal makes the same query
  // and can show that it was given already.
  const isAccepted =
    useQuery(earnFlexConsentQuery(), { enabled: hasTerms }).data?.accepted === true;
  // Undefined until the user touches the toggle. From then on the choice wins over the plan's own
  // setting; without either, a new plan starts with false and a top-up sends undefined.
  const [chosenReinvest, setChosenReinvest] = useState<boolean>();
  const entry = useEarnAmountEntry(livePlan.ticker);
  const { amount, available, ticker } = entry;

  const place = useAction(amountPlace, {
    whereToLook: t('earn.whereToLook'),
    doneText: ({ oldAmount }) =>
      t(earnFlexIsTopUp(oldAmount) ? 'earn.success.added' : 'earn.success.opened'),
    leadsTo: 'EarnPlanSuccess',
    onDone: (flex) => navigation.replace('EarnPlanSuccess', { flex, type: 'flex' }),
    onUnknown: () => earnPopToActive(navigation, EarnFilterTabs.Flex),
  });
  // The position grows a moment before the screen is replaced, and would count the amount twice.
  const [submittedPlan, setSubmittedPlan] = useState(livePlan);
  // While the order is pending, all below is worked out from the plan as it was on submit. Live
  // data takes over again if the action ends and the form is still there.
  const plan = place.isPending ? submittedPlan : livePlan;
  // An absent or empty amount becomes '0', so that the sums below have a number to work with.
  const placed = plan.amount || '0';
  const isTopUp = earnFlexIsTopUp(placed);
  // What a position is set to stays, also where the exchange doesn't tell it.
  const withReinvest = chosenReinvest ?? plan.isAutoReinvest ?? (isTopUp ? undefined : false);
  // An empty amount isn't a problem to show, so `isReady` has to test for it separately. During
  // the order the check is off, as the balance may already have dropped by the amount.
  const problem = amount && !place.isPending ? flexSchema({ amount, available, plan }) : undefined;
  const submit = () => {
    // Must be set along with the start of the action: the first pending render already reads it,
    // and would otherwise get the plan from when the form was mounted.
    setSubmittedPlan(plan);
    void place.run({ amount, needsConsent: hasTerms && !isAccepted, plan, withReinvest });
  };

  // The estimates cover the whole position after the order: 100 in the plan and 20 typed are
  // worked out on 120. An empty field adds nothing.
  const position = Decimal.sum(placed, amount || 0);
  // Used for one day and for `ESTIMATE_DAYS`, both at the plan's `maxRate`. With nothing placed or
  // typed it gives the mark for a missing number instead of a zero gain.
  const estimate = (days: number) => {
    if (position.isZero()) return FORMAT_MISSING;
    const text = earnGainFormat(earnFlexEstimate(position, plan.maxRate, days), ticker);
    // What is in the plan already could be worked out from it.
    return isTopUp ? maybeHide(text) : text;
  };

  return (
    <EarnOpenPage
      isPending={place.isPending}
      isReady={amount !== '' && !problem}
      onSubmit={submit}
      submitText={t(isTopUp ? 'earn.flex.add' : 'earn.open.submit')}
    >
      <EarnAmountField
        entry={entry}
        isPending={place.isPending}
        plan={plan}
        problem={problem}
        testID="Lending/open/flex/amount"
      />
      <Row.Container>
        {isTopUp && (
          <EarnWorthRow
            isMaskable
            amount={placed}
            ticker={ticker}
            title={t('earn.open.flex.placed')}
          />
        )}
        <EarnFigureRow text={earnRateFormat(plan.maxRate)} title={t('earn.open.flex.apr')} />
        <EarnFigureRow color="accentGreen" text={estimate(1)} title={t('earn.open.flex.daily')} />
        <EarnFigureRow
          color="accentGreen"
          text={estimate(ESTIMATE_DAYS)}
          title={t('earn.open.flex.inDays', { days: ESTIMATE_DAYS })}
        />
      </Row.Container>
      <Text color="textHint" variant="body-s">
        {t('earn.open.flex.hint')}
      </Text>
      <AutoSavingsToggle onValueChange={setChosenReinvest} value={withReinvest} />
      <EarnAPRChart ticker={ticker} />
    </EarnOpenPage>
  );
}
