/*
 * Lets the user tune a strategy card's launch values, see its backtest with them, and confirm the
 * launch. The card, config, settings and the user's edits are combined into values, then into
 * limits, and both of these with the balance into a possible budget problem; each step needs the
 * one before. The same derived values feed the estimate, the controls and the confirm action, so
 * what is launched matches what is shown. Confirming runs its checks first, then captures,
 * presents the modal and navigates.
 */
import { type ReactNode, useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  modalPresent,
  Screen,
  SPACE,
  TooltipView,
  toastErrorShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type CognaraCard,
  type CognaraLaunchTarget,
  cognaraEstimateQuery,
} from '../../core/api/cognaraCards';
import {
  type CognaraConfig,
  type CognaraSettings,
  cognaraConfigQuery,
  cognaraSettingsQuery,
} from '../../core/api/cognaraSettings';
import {
  type CognaraLaunchEdit,
  cognaraBudgetProblem,
  cognaraCustomValues,
  cognaraEstimateMake,
  cognaraLaunchLimitsMake,
  cognaraLaunchValuesMake,
} from '../../core/cognaraLaunch';
import { CognaraOnboardingStep, cognaraOnboardingAnchor } from '../../core/cognaraOnboarding';
import { cognaraAccessCheck } from '../../utils/cognaraAccessCheck';
import {
  CognaraParamsSource,
  cognaraCaptureParamsSet,
  cognaraCaptureStrategyConfirm,
} from '../../utils/cognaraCapture';
import { cognaraMoneyFormat } from '../../utils/cognaraFormat';
import { useCognaraTopUp } from '../CognaraPanel';
import { CognaraEstimatePanel, CognaraLiquidationAlert } from './CognaraEstimatePanel';
import { CognaraLaunchParams } from './CognaraLaunchParams';
import { CognaraConfirmLaunchModal, CognaraStrategyLimitModal } from './launchModals';

type CognaraLaunchPreviewProps = {
  card: CognaraCard;
  /** Shows the card, or the cards to choose from. */
  children: ReactNode;
  config: CognaraConfig;
  settings: CognaraSettings;
  target: CognaraLaunchTarget;
};

/** What every preview needs besides its card. */
export function useCognaraLaunchTerms() {
  // Hands over both query results whole, so that the caller can wait for the data and show errors.
  // A `staleTime` of 0 makes held settings count as stale at once, since slots and limits can
  // change between visits.
  return {
    config: useQuery(cognaraConfigQuery()),
    settings: useQuery(cognaraSettingsQuery(), { staleTime: 0 }),
  };
}

/** A card's launch values against its backtest, and the way to launch it. */
export function CognaraLaunchPreview({
  card,
  children,
  config,
  settings,
  target,
}: CognaraLaunchPreviewProps) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const topUp = useCognaraTopUp('preview');
  // Kept by card id, so switching to another card and back brings the earlier edits with it.
  const [edits, setEdits] = useState<Record<string, CognaraLaunchEdit>>({});
  const edit = edits[card.id];
  const values = cognaraLaunchValuesMake(card, config, settings, edit);
  const { budget, leverage } = values;
  const limits = cognaraLaunchLimitsMake(card, config, settings, budget);
  // Leverage is part of the request and the budget isn't: a new leverage asks for another
  // estimate, while a new budget is just worked into the known one below.
  const estimateQuery = cognaraEstimateQuery({ ...target, cardId: card.id, leverage });
  const { data: knownEstimate, isError, refetch } = useQuery(estimateQuery);
  const estimate =
    knownEstimate === undefined
      ? undefined
      : cognaraEstimateMake(card, knownEstimate, budget, leverage);
  const balance = useBalanceSpendable(CURRENCY_STABLE).data;
  const problem = cognaraBudgetProblem(values, limits, balance);
  // Picks the amount that the message names: the largest allocation for 'aboveLimit', the launch
  // floor for other problems. It is used just when there is a problem.
  const limit = problem === 'aboveLimit' ? settings.maxAllocatedCapital : limits.launchFloor;
  const budgetError =
    problem &&
    t(`cognara.preview.budgetProblem.${problem}`, {
      amount: cognaraMoneyFormat(limit, CURRENCY_STABLE),
    });

  const confirm = useAction(async () => {
    if (!cognaraAccessCheck(features)) return;
    // Stops at exactly 0 free slots. Settings without `slots` pass this check.
    if (settings.slots?.available === 0)
      return modalPresent(CognaraStrategyLimitModal, { max: settings.slots.max });
    if (budgetError) {
      toastErrorShow(budgetError);
      // A short balance leads on to topping up, whereas other problems end with the toast.
      if (problem === 'balanceShort') topUp();
      return;
    }
    // The launch can be pressed before the estimate has loaded, and the modal needs it. If this
    // fetch fails, the action ends before anything is captured or presented.
    const launchEstimate =
      knownEstimate === undefined ? await queryFetch(estimateQuery) : knownEstimate;
    const riskLevel = settings.riskStrategy;
    // Captured before the modal opens, so it records that the user went for a launch and not that
    // one succeeded.
    cognaraCaptureStrategyConfirm({
      error: null,
      investedAmount: budget,
      isBestOption: card.bestOption,
      leverage,
      riskLevel,
      strategyId: card.id,
    });
    if (values.isCustom)
      cognaraCaptureParamsSet({ riskLevel, source: CognaraParamsSource.StrategyParams });

    // Compares the chosen budget and leverage with the recommended ones, so the modal is told
    // separately which of the two was changed.
    const { isBudgetCustom, isLeverageCustom } = cognaraCustomValues(
      values.recommendedBudget,
      values.recommendedLeverage,
      budget,
      leverage,
    );
    const outcome = await modalPresent(CognaraConfirmLaunchModal, {
      budget,
      card,
      isBudgetCustom,
      isLeverageCustom,
      launchEstimate,
      leverage,
      target,
      fees: settings.fees ?? undefined,
      isReinvest: config.features.reinvest ? values.isReinvest : undefined,
    });
    const { sessionId } = target;
    // Runs once the modal has given its outcome. A launch that began in a chat returns to that
    // chat; without a session, or when the outcome is 'unknown', the active strategies are opened
    // instead.
    navigation.popTo('Cognara', {
      sessionId,
      tab: sessionId === undefined || outcome === 'unknown' ? CognaraTab.Active : CognaraTab.Chat,
    });
  });

  // The retry is passed on just when there is no estimate to show, so a failed refetch doesn't
  // hide a known one. The budget text falls back with `??`, so a field that the user has cleared
  // stays empty. `onEdit` merges into the latest edits of this card, so changing the leverage
  // doesn't lose the budget.
  return (
    <>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        {children}
        <CognaraEstimatePanel
          estimate={estimate}
          onRetry={isError && !estimate ? refetch : undefined}
        />
        {estimate?.isLiquidationRisk && <CognaraLiquidationAlert />}
        <CognaraLaunchParams
          budgetError={budgetError}
          budgetText={edit?.budgetInput ?? budget}
          isReinvestOffered={config.features.reinvest}
          limits={limits}
          onEdit={(changes) =>
            setEdits((all) => ({
              ...all,
              [card.id]: { ...all[card.id], ...changes, cardId: card.id },
            }))
          }
          onTopUp={topUp}
          values={values}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <TooltipView {...cognaraOnboardingAnchor(CognaraOnboardingStep.Launch)}>
          <ButtonSimple
            loading={confirm.isPending}
            onPress={() => confirm.run()}
            testID="CognaraLaunch"
            text={t('cognara.preview.launch')}
          />
        </TooltipView>
      </Screen.ButtonContainer>
    </>
  );
}
