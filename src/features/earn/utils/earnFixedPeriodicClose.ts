/*
 * Closes one fixed plan in a set order: preview, confirmation, request. The figure from the
 * preview is what the modal shows, what the request sends as expected, and what the caller gets
 * back. If the request fails because that figure has changed, the sequence starts again; other
 * errors go to the caller.
 */
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { modalPresent, toastWarningShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { EarnFixedPeriodicCloseModal } from '../components/fixed/fixedCloseModals';
import {
  earnFixedCloseInvestmentMutation,
  earnFixedClosePreviewQuery,
} from '../core/api/earnFixedInvestments';

const CODE_BREAKDOWN_CHANGED = 6;

type PeriodicClose = {
  /** The deposit, if the caller knows it. */
  amount?: string;
  id: string;
  period: number;
  source: string;
  ticker: string;
  /** Called after each confirmation, before its request. */
  onConfirm?: () => void;
};

/**
 * The code alone isn't enough: the error must also concern `expectedReturnAmount`, the figure that
 * a new preview can renew.
 */
function earnFixedCloseBreakdownChanged(error: unknown): boolean {
  return (
    isApiError(error) &&
    error.data.code === CODE_BREAKDOWN_CHANGED &&
    apiErrorHasField(error, 'expectedReturnAmount')
  );
}

/** Closes a plan with periodic payouts at a figure that the user has seen, and gives that figure. */
export async function earnFixedPeriodicClose(close: PeriodicClose): Promise<string> {
  const { amount, id, onConfirm, period, source, ticker } = close;
  const told = await queryFetch(earnFixedClosePreviewQuery(id), { retry: false });
  // The preview's own amount wins, and the caller's only fills a gap, so `amount` may still be
  // undefined.
  const preview = { ...told, amount: told.amount ?? amount, ticker };
  await modalPresent(EarnFixedPeriodicCloseModal, { period, preview, source });
  onConfirm?.();
  const expectedReturnAmount = preview.amountReturned;
  try {
    await mutationExecute(earnFixedCloseInvestmentMutation(), { expectedReturnAmount, id });
    return expectedReturnAmount;
  } catch (error) {
    if (!earnFixedCloseBreakdownChanged(error)) throw error;
    toastWarningShow(t('earn.periodic.close.changed'));
    // Passes on the caller's `close`, not the old preview, so the next round fetches and confirms
    // a new figure.
    return earnFixedPeriodicClose(close);
  }
}
