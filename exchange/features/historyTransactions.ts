import { secondsOf } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';

/** An account's deposits and withdrawals, the newest first. */
export function historyTransactionsRoutes({ get }: Routes, { deposits, withdrawals }: Exchange) {
  get('/v2/history/transactions', (call) => {
    const records = [...deposits.of(call.account), ...withdrawals.of(call.account)]
      .sort((a, b) => b.createdAt - a.createdAt)
      .map(({ amount, createdAt, id, kind, status, ticker }) => ({
        id,
        direction: kind === 'deposit' ? 'deposit' : 'withdraw',
        status,
        ticker,
        amount,
        createdAt: secondsOf(createdAt),
      }));
    return pageMake(call, records);
  });
}
