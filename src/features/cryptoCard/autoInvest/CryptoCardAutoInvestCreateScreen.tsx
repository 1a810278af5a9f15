/*
 * Asks for the parts of a recurring purchase one by one and creates the plan from the answers. The
 * screen keeps the answers in state and shows the first question that has none yet: currency to
 * receive, currency to give, amount, interval, and last the balance that gets the bought currency.
 * That last answer isn't stored but goes with the others straight to the function that creates the
 * plan. It has the terms and the plan confirmed in modals before it sends anything.
 */
import { useState } from 'react';
import {
  AutoInvestLegalModal,
  AutoInvestParamRows,
} from '#/features/autoInvest/components/form/planModals';
import { InvestConfirmSheet } from '#/features/autoInvest/components/investSheets';
import { autoInvestInfoQuery } from '#/features/autoInvest/core/api/autoInvestOffer';
import {
  type AutoInvestCreateBody,
  autoInvestCreatePlanMutation,
} from '#/features/autoInvest/core/api/autoInvestPlans';
import {
  AutoInvestBalance,
  type AutoInvestInterval,
} from '#/features/autoInvest/core/autoInvestEnums';
import {
  autoInvestCaptureConfirmPlan,
  autoInvestCaptureCreatePlanError,
  autoInvestCaptureCreatePlanSuccess,
} from '#/features/autoInvest/utils/autoInvestCapture';
import { useAction } from '#/shared/action/useAction';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import {
  type ModalProps,
  modalPresent,
  RowSimple,
  ScreenStateNotAuthorized,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import {
  AmountStep,
  BalanceStep,
  CryptoCardAutoInvestGiveCurrency,
  PeriodStep,
} from './autoInvestSteps';

/** Seconds from the confirmation to the first purchase. */
const START_DELAY = 60;

/**
 * Without the direction and the start date, which planCreate sets itself. The source balance is
 * still in the type, but planCreate overwrites whatever comes in.
 */
type Plan = Omit<AutoInvestCreateBody, 'direction' | 'startDate'>;

/**
 * Runs strictly in sequence: terms, confirmation, request. Any step that rejects ends the run
 * there, so nothing is sent after a failed terms query.
 */
async function planCreate(plan: Plan): Promise<void> {
  const params = {
    ...plan,
    balanceSource: AutoInvestBalance.Main,
    direction: ConvertDirection.From,
  };
  const { termsAgreed } = await queryFetch(autoInvestInfoQuery());
  // Compared with false on purpose of the check's meaning: an answer that lacks the field doesn't
  // open the terms.
  if (termsAgreed === false) await modalPresent(AutoInvestLegalModal);
  await modalPresent(CryptoCardAutoInvestConfirmationModal, params);
  // Who reads for minutes would otherwise send a time that has passed.
  const body = { ...params, startDate: dateToSeconds(dateNow()) + START_DELAY };
  // Captured after the confirmation and before the request, with the very body that is sent, so a
  // confirmed plan is counted even if its creation fails.
  autoInvestCaptureConfirmPlan(body);
  try {
    await mutationExecute(autoInvestCreatePlanMutation(), body);
  } catch (error) {
    autoInvestCaptureCreatePlanError(error);
    // Passed on so that the caller's action learns of the failure. Swallowed here, the error would
    // let the run go on to the success capture and the toast.
    throw error;
  }
  autoInvestCaptureCreatePlanSuccess(body);
  toastSuccessShow(t('cryptoCard.autoInvest.created'));
}

/** One question at a time; back leads to the question before. */
export function CryptoCardAutoInvestCreateScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // With a ticker in the route the first question is already answered. The same value is what
  // going back restores, so a given currency can't be undone here.
  const given = useRoute<'CryptoCardAutoInvestCreate'>().params?.ticker;
  const [receiveCurrency, setReceiveCurrency] = useState(given);
  const [giveCurrency, setGiveCurrency] = useState<string>();
  const [amount, setAmount] = useState('');
  // Kept apart from the amount, which is non-empty from the first keystroke: a step derived from
  // the text alone would close the field after one digit.
  const [isAmountSet, setIsAmountSet] = useState(false);
  const [interval, setPeriod] = useState<AutoInvestInterval>();
  const create = useAction(planCreate, {
    whereToLook: t('autoInvest.whereToLook'),
    onDone: () => cryptoCardPopToDashboard(navigation, { didAutoInvestCreate: true }),
    // The plan may exist: the list shows that, and the questions wait beneath it.
    onUnknown: () => navigation.push('AutoInvestPlanList'),
  });

  // Takes over going back only while there is an answer to undo, and undoes the latest. After BTC,
  // USDT, an amount and a week, it clears the interval, then reopens the amount, then drops USDT,
  // then BTC; the next back leaves the screen. While the plan is being created, back does nothing.
  useNavigationBackIntercept(receiveCurrency !== given || giveCurrency !== undefined, () => {
    if (create.isPending) return;
    if (interval) setPeriod(undefined);
    else if (isAmountSet) setIsAmountSet(false);
    else if (giveCurrency) setGiveCurrency(undefined);
    else setReceiveCurrency(given);
  });
  // The amount is counted in the currency to give, so a number typed for an earlier choice would
  // mean something else now.
  const giveSelect = (ticker: string) => {
    setAmount('');
    setGiveCurrency(ticker);
  };

  const step = () => {
    if (!receiveCurrency || !giveCurrency) {
      // Also the component's key: as the side changes, React mounts the step anew, and the text
      // searched for in the first list doesn't filter the second.
      const side = receiveCurrency ? 'give' : 'receive';
      return (
        <CryptoCardAutoInvestGiveCurrency
          except={receiveCurrency}
          key={side}
          onSelect={receiveCurrency ? giveSelect : setReceiveCurrency}
          title={t(`cryptoCard.autoInvest.${side}.title`)}
        />
      );
    }
    const plan = { amount, giveCurrency, receiveCurrency };
    if (!isAmountSet) {
      return (
        <AmountStep {...plan} onAmountChange={setAmount} onNext={() => setIsAmountSet(true)} />
      );
    }
    if (!interval) return <PeriodStep onSavePeriod={setPeriod} />;
    // Reached only with all other answers in place, so the run gets a full plan. A press on a
    // balance starts it at once.
    return (
      <BalanceStep
        onSaveBalance={(balanceDestination) =>
          create.run({ ...plan, balanceDestination, interval })
        }
        ticker={receiveCurrency}
      />
    );
  };

  return isLoggedIn ? step() : <ScreenStateNotAuthorized />;
}

/**
 * The payload has no start date because that is worked out only after this sheet is confirmed.
 */
function CryptoCardAutoInvestConfirmationModal({
  payload,
  ...sheet
}: ModalProps<Omit<AutoInvestCreateBody, 'startDate'>>) {
  const balanceName = (balance?: string) => t(`cryptoCard.autoInvest.balance.${balance}.title`);
  return (
    <InvestConfirmSheet {...sheet} testID="CryptoCardAutoInvestConfirmationModal">
      <AutoInvestParamRows params={payload} />
      <RowSimple
        text={t('cryptoCard.autoInvest.confirm.startValue')}
        title={t('cryptoCard.autoInvest.confirm.start')}
      />
      <RowSimple
        text={balanceName(payload.balanceSource)}
        title={t('cryptoCard.autoInvest.confirm.from')}
      />
      <RowSimple
        text={balanceName(payload.balanceDestination)}
        title={t('cryptoCard.autoInvest.confirm.to')}
      />
    </InvestConfirmSheet>
  );
}
