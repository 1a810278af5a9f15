/*
 * Runs the amount form of a fiat deposit, from typing to the success screen. A submit checks the
 * amount and starts the payment action with the provider's id; the action charges by platform pay
 * or by a bank payment, waits for the outcome, and returns either the credited deposit or
 * undefined after noting a setback. Amount, error and setback are local state: a new run clears
 * the setback, and typing clears the error. Only a credited deposit leads on to the success
 * screen.
 */
import { useState } from 'react';
import { deviceSessionIdQuery } from '#/features/payment/core/api/platformPay';
import { paymentRun } from '#/features/payment/utils/paymentRun';
import { useAction, useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { formRefusalSignal, toastInfoShow, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { Decimal } from '#/shared/other/decimal';
import { dateNow } from '#/shared/time/dateNow';
import { formatFiat } from '../components/fiat/depositFeeBoxes';
import { paymentDepositMutation, useDepositSettings } from '../core/api/fiatDeposits';
import { depositOutcomeAwait } from '../core/depositOutcomeAwait';
import {
  type DepositMethod,
  depositMethodPlatform,
  depositSettingsGetId,
} from '../core/depositSettings';
import { usePlatformPayDeposit } from '../core/usePlatformPayDeposit';
import { depositAmountExpected, depositLimitBroken } from '../core/utils/depositFees';
import {
  depositCapturePlatformPay3dsShown,
  depositCapturePlatformPayError,
  depositCapturePlatformPaySubmitted,
  depositCapturePlatformPaySuccess,
} from './analytics/depositCapture';

/** What became of the last payment, when it wasn't credited. */
export type FiatDepositSetback = 'declined' | 'processing' | 'unfinished' | 'unknown';

type FiatDepositOptions = {
  /** The first of the screens that the success screen replaces. */
  firstRoute: 'DepositSelect' | 'DepositPlatform' | 'DepositIvy';
  fromCryptoCard?: boolean;
  /** Google Pay or open banking. */
  method: DepositMethod;
  ticker: string;
};

/** The amount form of a deposit that is paid at once. */
export function useFiatDeposit({ firstRoute, fromCryptoCard, method, ticker }: FiatDepositOptions) {
  const navigation = useNavigation();
  const isInFront = useIsInFrontGet();
  const settings = useDepositSettings({ ticker });
  const deviceSessionId = useQuery(deviceSessionIdQuery()).data;
  const platformPayDeposit = usePlatformPayDeposit();
  const [amount, setAmount] = useState('');
  const [error, setError] = useState<string>();
  const [setback, setSetback] = useState<FiatDepositSetback>();

  // Undefined until the settings have arrived; no payment starts without it.
  const providerId = settings.data && depositSettingsGetId(settings.data, method);
  const provider = providerId ? settings.data?.[providerId] : undefined;
  // Chooses the kind of charge, whether platform pay events are sent, and how a broken limit is
  // written.
  const isPlatformPay = method === depositMethodPlatform();

  // Gives paymentRun the same charge function as bankPayment does, and adds the hooks that report
  // the bank's page and a failure.
  const platformPayment = (id: string) => ({
    charge: () => {
      depositCapturePlatformPaySubmitted(amount, ticker);
      return platformPayDeposit({ amount, provider: id, ticker });
    },
    onBankPage: () => depositCapturePlatformPay3dsShown(amount, ticker),
    onError: (failure: unknown) => depositCapturePlatformPayError(amount, ticker, failure),
  });
  const bankPayment = (paymentMethod: string) => ({
    charge: () =>
      mutationExecute(paymentDepositMutation(), {
        amount,
        beneficiary: { deviceSessionId },
        paymentMethod,
      }),
  });

  // An emptied amount makes amountError refuse the next submit until something is typed, while a
  // declined amount stays in the field for another try.
  const setbackShow = (outcome: FiatDepositSetback) => {
    setSetback(outcome);
    // What may still be charged isn't paid again by another press.
    if (outcome !== 'declined') setAmount('');
  };
  const payment = useAction(
    async (id: string) => {
      setSetback(undefined);
      // Taken before the charge, since a mark taken after it could already be later than the
      // deposit it has to find.
      const since = dateNow();
      const { answer, isPageClosed } = await paymentRun({
        isBillingNeeded: provider?.options?.isNeedBillingInfo,
        hasDisclaimer: true,
        ...(isPlatformPay ? platformPayment(id) : bankPayment(id)),
      });
      // Used twice: to find the outcome, and below as the credited amount when the deposit itself
      // names none.
      const expected = depositAmountExpected(amount, provider).amount;
      const deposit = await depositOutcomeAwait(answer, {
        amount,
        credited: expected,
        isPageClosed,
        since,
        ticker,
      });
      if (deposit?.status === 'success') {
        if (isPlatformPay) depositCapturePlatformPaySuccess(amount, ticker);
        const credited = deposit.credited ?? expected;
        const money = credited ? formatFiat(credited, ticker) : ticker;
        // Asked only now, after the awaits, because the user may have left the screen while the
        // payment ran; the toast then brings the news.
        if (!isInFront()) toastSuccessShow(t('deposit.success.text', { amount: money }));
        return { id: deposit.id, amount, credited };
      }
      // A deposit that came back without success is declined, whatever isPageClosed says. Without
      // a deposit the result is still open: unfinished if the page was closed, processing if not.
      const outcome = deposit ? 'declined' : isPageClosed ? 'unfinished' : 'processing';
      setbackShow(outcome);
      if (!isInFront()) toastInfoShow(t(`deposit.fiat.setback.${outcome}.title`));
      return undefined;
    },
    {
      whereToLook: t('payment.whereToLook'),
      onUnknown: () => setbackShow('unknown'),
      leadsTo: 'DepositSuccess',
      // After a setback paid is undefined, so nothing is navigated and the form stays.
      onDone: (paid) =>
        paid &&
        navigationWithReset(navigation, {
          from: firstRoute,
          to: 'DepositSuccess',
          params: { fromCryptoCard, ticker, ...paid },
        }),
    },
  );

  const amountError = () => {
    if (!amount) return t('deposit.fiat.amountRequired');
    const limit = depositLimitBroken(amount, provider);
    // For platform pay the limit is written in plain notation without trailing zeros, so 10.00
    // reads as 10.
    const value = limit && isPlatformPay ? new Decimal(limit.value).toFixed() : limit?.value;
    return limit && t(limit.key, { ticker, value });
  };
  const submit = () => {
    const message = amountError();
    // Set even when there is no message, which removes an older one.
    setError(message);
    if (message) formRefusalSignal();
    else if (providerId) void payment.run(providerId);
  };
  const onAmountChange = (typed: string) => {
    setAmount(typed);
    setError(undefined);
  };

  const { isPending } = payment;
  return {
    amount,
    error,
    isPending,
    onAmountChange,
    provider,
    providerId,
    setback,
    settings,
    submit,
  };
}
