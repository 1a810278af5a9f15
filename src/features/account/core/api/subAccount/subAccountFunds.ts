/*
 * Reads a sub-account's balances and moves money between it and the main account. After a transfer
 * the cached balance is adjusted by calculation at once, and the query is named as changed with a
 * delay, so the screen needn't show the old amount in the meantime.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { Decimal } from '#/shared/other/decimal';

export type SubAccountTransferDirection = 'fromMain' | 'toMain';

/** The exchange's balances follow a transfer a moment later. */
const REREAD_DELAY = 500;

/** What lies in a sub-account's main balance, by ticker. */
export function subAccountBalanceQuery({ id }: { id: string | null | undefined }) {
  return queryConfigMake({
    queryKey: queryKeyMake(subAccountBalanceQuery, { id }),
    queryFn: async (context): Promise<Record<string, string>> => {
      // The empty id only satisfies the types: `enabled` holds the query back until there is an id
      // and a logged-in user.
      const path = fillPath('/v2/sub-account/:id/balances', { id: id ?? '' });
      // A ticker whose amount is null stays in the result as '0'.
      const data = await httpRead<Record<string, { amount: string | null }>>(context, path);
      return Object.fromEntries(
        Object.entries(data).map(([ticker, { amount }]) => [ticker, amount ?? '0']),
      );
    },
    enabled: ({ isLoggedIn }) => isLoggedIn && !!id,
  });
}

type TransferVariables = {
  /** Both sides are user ids. */
  body: { amount: string; from: string; ticker: string; to: string };
  /**
   * Not sent: the server goes by `from` and `to`. It tells how to adjust the cached balance, so it
   * must agree with them.
   */
  direction: SubAccountTransferDirection;
  /**
   * Not sent either; it picks the cached balance to adjust.
   */
  subAccountId: string;
};

export function subAccountTransferMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountTransferMutation),
    mutationFn: ({ body }: TransferVariables) =>
      httpPost('/v2/sub-account/transfer', body, { mayWait: false }),
    changes: [subAccountBalanceQuery],
    changesDelay: REREAD_DELAY,
    onSuccess: (_, { body: { amount, ticker }, direction, subAccountId }) => {
      const query = subAccountBalanceQuery({ id: subAccountId });
      queryUpdate(query, (balances) => {
        // A ticker that the sub-account didn't hold before starts from 0.
        const held = new Decimal(balances[ticker] ?? '0');
        // Seen from the sub-account: with 1.5 held and an amount of 0.25, `fromMain` gives 1.75
        // and `toMain` 1.25. `Decimal` avoids the rounding errors of plain numbers.
        const next = direction === 'fromMain' ? held.plus(amount) : held.minus(amount);
        // `toFixed` without an argument keeps all the digits and writes no exponent: 0.0000001,
        // not 1e-7.
        return { ...balances, [ticker]: next.toFixed() };
      });
    },
  });
}
