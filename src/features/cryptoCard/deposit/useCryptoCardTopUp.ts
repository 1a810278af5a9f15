/*
 * Brings a fee's euros in from the phone's wallet and reports when they can be spent. The hook
 * works out the amount from the deposit terms; its action sends the deposit, then follows two
 * signals at once: the cached balance, polled until it covers the cost, and the payment's outcome,
 * which can end the wait early. Leaving the sheet ends it too, and only covered euros lead to
 * `onCovered`.
 */
import { useDepositSettings } from '#/features/deposit/core/api/fiatDeposits';
import { depositOutcomeAwait } from '#/features/deposit/core/depositOutcomeAwait';
import {
  depositMethodPlatform,
  depositSettingsGetId,
} from '#/features/deposit/core/depositSettings';
import { usePlatformPayDeposit } from '#/features/deposit/core/usePlatformPayDeposit';
import { depositAmountToSend, FIAT_DECIMALS } from '#/features/deposit/core/utils/depositFees';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { paymentRun } from '#/features/payment/utils/paymentRun';
import { useAction, useIsInFrontGet } from '#/shared/action/useAction';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { CURRENCY_EUR } from '#/shared/currency/core/currencyConstants';
import { ModalClosedError, toastErrorShow, toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { dateNow } from '#/shared/time/dateNow';
import { type CryptoCardCost, cryptoCardEurosCover } from './feeRules';

const BALANCE_POLL_INTERVAL = 200;

/** Whether the euros came. The calling sheet keeps the cached balance live. */
async function eurosAwait(cost: CryptoCardCost, isWanted: () => boolean): Promise<boolean> {
  // The balance is read before the first sleep, so euros already there return at once. There is no
  // time limit: only cover or `isWanted` ends the loop.
  while (isWanted()) {
    if (cryptoCardEurosCover(queryGet(balanceMainQuery()), cost)) return true;
    await sleep(BALANCE_POLL_INTERVAL);
  }
  return false;
}

type TopUpOptions = {
  cost: CryptoCardCost;
  /** Runs once, when the euros have come and the sheet is still open. */
  onCovered: () => Promise<unknown>;
  onBillingMissing: () => void;
  processingText: string;
};

/** Brings a fee's euros in from the phone's wallet. `amount` is what that takes; none where it can't. */
export function useCryptoCardTopUp({
  cost,
  onBillingMissing,
  onCovered,
  processingText,
}: TopUpOptions) {
  const isOpen = useIsInFrontGet();
  const deposit = usePlatformPayDeposit();
  const canPay = useQuery(platformPayAvailableQuery()).data;
  const settings = useDepositSettings({ ticker: CURRENCY_EUR }).data;
  const provider = canPay && settings && depositSettingsGetId(settings, depositMethodPlatform());
  const terms = provider ? settings?.[provider] : undefined;
  // Worked out from the whole cost, not from the missing part: with 4 of 10 euros held, the input
  // is still 10. Without terms there is no amount, and the action returns at once.
  const amount = terms && depositAmountToSend(cost.cost, terms, FIAT_DECIMALS);

  const whereToLook = t('cryptoCard.fee.topUpWhereToLook');
  const action = useAction(
    async () => {
      if (!provider || !amount) return;
      // Taken before the payment starts, so the deposit can't predate it.
      const since = dateNow();
      const { answer, isPageClosed } = await paymentRun({
        isBillingNeeded: terms?.options?.isNeedBillingInfo,
        hasDisclaimer: false,
        onBillingMissing,
        charge: async () => {
          const sent = await deposit({ amount, provider, ticker: CURRENCY_EUR });
          // A payment that waits for the bank's page lapses with the sheet.
          if (sent.needRedirect && !isOpen()) throw new ModalClosedError();
          return sent;
        },
      });
      // An unfinished page stops here: throwing keeps the wait and `onCovered` from running.
      if (isPageClosed) {
        toastErrorShow(t('deposit.fiat.setback.unfinished.text'), {
          subject: 'top-up',
          title: t('deposit.fiat.setback.unfinished.title'),
        });
        throw new ModalClosedError();
      }

      if (isOpen()) toastInfoShow(processingText);
      const bank = { hasDeclined: false };
      const payment = { amount, isPageClosed, since, ticker: CURRENCY_EUR };
      // Left unawaited so that it runs beside the balance poll. An undefined outcome isn't a
      // refusal, so the wait goes on; a refusal ends the loop at its next check, about 200 ms
      // later at most.
      void depositOutcomeAwait(answer, payment).then((outcome) => {
        bank.hasDeclined = outcome !== undefined && outcome.status !== 'success';
      });
      // Cover seen by the poll leads to the charge. When the wait ends without it, `hasDeclined`
      // tells a refusal from a sheet that was left.
      if (await eurosAwait(cost, () => isOpen() && !bank.hasDeclined)) await onCovered();
      else if (bank.hasDeclined) toastErrorShow(t('cryptoCard.fee.declined'));
      else toastInfoShow(t('cryptoCard.fee.topUpLeft'));
    },
    { whereToLook },
  );
  return { ...action, amount };
}
