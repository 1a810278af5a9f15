import {
  type BillingAddress,
  billingAddressQuery,
} from '#/features/billingAddress/core/api/billingAddress';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import {
  ModalClosedError,
  modalPresent,
  modalPresentWithHandle,
  toastErrorShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import {
  BillingAddressRequiredModal,
  Deposit3DSModal,
  PaymentSwissDisclaimerModal,
} from '../components/paymentModals';
import { buyCryptoCvvPatchMutation } from '../core/api/card';
import { type PaymentRedirect, PlatformPayDepositError } from '../core/payment';

/** A payment sheet that opens over a leaving modal is taken for a part of it. */
const DISCLAIMER_PAUSE = 300;

/** Whether the payment may go on. `onMissing` lets a calling modal close before the prompt opens. */
function billingAddressCheck(
  isNeeded: boolean | undefined,
  address: BillingAddress | null | undefined,
  isLoading: boolean,
  onMissing?: () => void,
): boolean {
  if (!isNeeded) return true;
  if (isLoading) return false;
  if (address) return true;
  onMissing?.();
  void modalPresent(BillingAddressRequiredModal);
  return false;
}

function isResolved(answer: Promise<unknown>): Promise<boolean> {
  return answer.then(
    () => true,
    () => false,
  );
}

/** True when the user accepts; answers once the modal is gone. */
async function paymentSwissDisclaimerConfirm(): Promise<boolean> {
  const modal = modalPresentWithHandle(PaymentSwissDisclaimerModal);
  const isAccepted = await isResolved(modal.getResult());
  await modal.waitUntilDismissed();
  await sleep(DISCLAIMER_PAUSE);
  return isAccepted;
}

/** Tells the user, and gives the error that ends the action without a second message. */
function failureTell(text: string, cause: unknown): Error {
  toastErrorShow(text);
  const error = new Error('The payment was not sent', { cause });
  actionErrorMarkShown(error);
  return error;
}

/** The billing gate, for an action: it waits for the address, and throws when there is none. */
export async function billingAddressRequire(isNeeded: boolean | undefined, onMissing?: () => void) {
  if (!isNeeded) return;
  const address = queryGet(billingAddressQuery()) ?? (await queryFetch(billingAddressQuery()));
  if (!billingAddressCheck(true, address, false, onMissing)) throw new ModalClosedError();
}

type Payment<Answer> = {
  /** The provider's `options.isNeedBillingInfo`. */
  isBillingNeeded: boolean | undefined;
  hasDisclaimer: boolean;
  /** A bank card, whose code is sent just before the charge. */
  card?: { token: string; cvv: string };
  /** Shows the payment sheet, where there is one, and sends the request. */
  charge: () => Promise<Answer>;
  onBillingMissing?: () => void;
  onBankPage?: () => void;
  /** Hears a failure of the card's code, the sheet or the request, as it came. */
  onError?: (error: unknown) => void;
};

/**
 * The one way in which money is paid in; it runs inside an action. The gates and the sheet end it
 * without a word when they are dismissed. Its result doesn't say that the bank has paid, and a
 * closed page doesn't say that it hasn't: the caller asks the exchange.
 */
export async function paymentRun<Answer extends PaymentRedirect>(
  payment: Payment<Answer>,
): Promise<{ answer: Answer; isPageClosed: boolean }> {
  await billingAddressRequire(payment.isBillingNeeded, payment.onBillingMissing);
  if (payment.hasDisclaimer && !(await paymentSwissDisclaimerConfirm()))
    throw new ModalClosedError();

  const answer = await chargeRun(payment);
  if (!answer.needRedirect || !answer.action) return { answer, isPageClosed: false };
  payment.onBankPage?.();
  return {
    answer,
    isPageClosed: !(await isResolved(modalPresent(Deposit3DSModal, answer.action))),
  };
}

async function chargeRun<Answer>({ card, charge, onError }: Payment<Answer>): Promise<Answer> {
  try {
    if (card) await mutationExecute(buyCryptoCvvPatchMutation(), card);
    return await charge();
  } catch (error) {
    onError?.(error);
    if (error === PlatformPayDepositError.CancelledByUser) throw new ModalClosedError();
    if (error instanceof HttpError || error instanceof ModalClosedError || card) throw error;
    throw failureTell(typeof error === 'string' ? error : t('payment.sheetFailed'), error);
  }
}
