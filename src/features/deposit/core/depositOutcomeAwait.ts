import { historyDepositListQuery } from '#/features/history/money/core/historyDeposits';
import { stateIsDone, stateIsRefusal } from '#/shared/api/core/answers/states';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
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
  /** What should be left of it after the fee, if that is known. */
  credited?: string;
  isPageClosed: boolean;
  /** A moment before it was sent. */
  since: Date;
  ticker: string;
};

/** Where its answer didn't name the deposit, the history has it, perhaps among others that came meanwhile. */
async function depositListedFind(
  id: string | undefined,
  payment: Payment,
): Promise<PaymentDeposit | undefined> {
  const { pages } = await queryFetch(historyDepositListQuery({}));
  const deposits = pages[0]?.data ?? [];
  const named = id && deposits.find((deposit) => deposit.id === id);
  if (named) return named;
  // Some histories show what was charged, some what has arrived.
  const amounts = [payment.amount, ...(id ? [] : [payment.credited])];
  return deposits.find(
    ({ amount, createdAt, ticker }) =>
      ticker === payment.ticker &&
      createdAt >= dateToSeconds(payment.since) &&
      amounts.some((each) => new Decimal(amount).eq(new Decimal(each))),
  );
}

/**
 * Asks until the deposit is credited or declined; after a closed bank page only once. Gives nothing
 * while that isn't known, also when the exchange can't be asked. Where it tells of no single payment, an answer
 * that names no page of the bank says itself that it's paid.
 */
export async function depositOutcomeAwait(
  { id, needRedirect, status }: PaymentDepositResult,
  payment: Payment,
): Promise<PaymentDeposit | undefined> {
  const isToldPaid = status ? stateIsDone(status) : needRedirect === false;
  const find = async () => {
    const deposit = id ? await paymentDepositGet(id).catch(apiNullIfNotFound) : null;
    return deposit ?? (isToldPaid ? { status: 'success' } : depositListedFind(id, payment));
  };
  const lastAskAt = Date.now() + (payment.isPageClosed ? 0 : PATIENCE);
  while (true) {
    const deposit = await find().catch(() => undefined);
    if (deposit && stateIsDone(deposit.status)) {
      void balancesReload();
      return { ...deposit, status: 'success' };
    }
    // In a status that the app doesn't know it may still be charged.
    if (stateIsRefusal(deposit?.status)) return deposit;
    if (Date.now() >= lastAskAt) return undefined;
    await sleep(ASK_INTERVAL);
  }
}
