import { historyDepositListQuery } from '#/features/history/money/core/historyDeposits';
import { stateIsRefusal } from '#/shared/api/core/http/httpRefusal';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { sleep } from '#/shared/other/core/sleep';
import { Decimal } from '#/shared/other/decimal';
import { dateToSeconds } from '#/shared/time/date';
import {
  type PaymentDeposit,
  type PaymentDepositResult,
  paymentDepositGet,
} from './api/fiatDeposits';

const ASK_INTERVAL = 2_000;
const PATIENCE = 60_000;

type Payment = {
  /** What is charged. */
  amount: string;
  isPageClosed: boolean;
  /** A moment before it was sent. */
  since: Date;
  ticker: string;
};

/** Where its answer didn't name the deposit, the history has it, perhaps among others that came meanwhile. */
async function depositListedFind(payment: Payment): Promise<PaymentDeposit | undefined> {
  const { pages } = await queryFetch(historyDepositListQuery({}));
  return pages[0]?.data.find(
    ({ amount, createdAt, ticker }) =>
      ticker === payment.ticker &&
      createdAt >= dateToSeconds(payment.since) &&
      new Decimal(amount).eq(payment.amount),
  );
}

/**
 * Asks until the deposit is credited or declined; after a closed bank page only once. Gives nothing
 * while that isn't known, also when the exchange can't be asked. An answer without an id that names no page
 * of the bank says itself that it's paid.
 */
export async function depositOutcomeAwait(
  { id, needRedirect, status }: PaymentDepositResult,
  payment: Payment,
): Promise<PaymentDeposit | undefined> {
  if (!id && (status ? status === 'success' : needRedirect === false)) return { status: 'success' };
  const lastAskAt = Date.now() + (payment.isPageClosed ? 0 : PATIENCE);
  while (true) {
    const asked = id ? paymentDepositGet(id) : depositListedFind(payment);
    const deposit = await asked.catch(() => undefined);
    if (deposit?.status === 'success') void balancesReload();
    // In a status that the app doesn't know it may still be charged.
    if (deposit?.status === 'success' || stateIsRefusal(deposit?.status)) return deposit;
    if (Date.now() >= lastAskAt) return undefined;
    await sleep(ASK_INTERVAL);
  }
}
