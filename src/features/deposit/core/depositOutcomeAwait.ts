import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { sleep } from '#/shared/other/core/sleep';
import {
  type PaymentDeposit,
  type PaymentDepositResult,
  paymentDepositGet,
} from './api/fiatDeposits';

const ASK_INTERVAL = 2_000;
const PATIENCE = 60_000;

/**
 * Asks until the deposit is credited or declined; after a closed bank page only once. Gives nothing
 * while that isn't known, also when the exchange can't be asked. One without an id can't be asked for: then
 * it's paid if the answer said so, or that the bank had nothing to decide any more.
 */
export async function depositOutcomeAwait(
  { id, needRedirect, status }: PaymentDepositResult,
  { isPageClosed }: { isPageClosed: boolean },
): Promise<PaymentDeposit | undefined> {
  if (!id) {
    const isPaid = status ? status === 'success' : needRedirect === false;
    return isPaid ? { status: 'success' } : undefined;
  }
  const lastAskAt = Date.now() + (isPageClosed ? 0 : PATIENCE);
  while (true) {
    const deposit = await paymentDepositGet(id).catch(() => undefined);
    if (deposit?.status === 'success') void balancesReload();
    // In a status that the app doesn't know it may still be charged.
    if (deposit?.status === 'success' || deposit?.status === 'canceled') return deposit;
    if (Date.now() >= lastAskAt) return undefined;
    await sleep(ASK_INTERVAL);
  }
}
