/*
 * Reads what the user's bots hold of one currency and gives the fields the shorter names used in
 * the app. The ticker is part of both the path and the query key, so each currency is cached on
 * its own.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** What the user's bots hold of one currency. */
type BotBalance = { freeze: string; total: string; withdrawable: string };

/**
 * Keyed by ticker, even though a single currency is asked for.
 */
type Answer = Record<
  string,
  { inOrderAmount: string; totalAmount: string; withdrawableAmount: string }
>;

/** Null when no bot holds the currency. */
export function balanceBotsQuery(ticker: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(balanceBotsQuery, ticker),
    queryFn: async (context): Promise<BotBalance | null> => {
      const balances = await httpRead<Answer>(
        context,
        fillPath('/v2/balances/bots/:ticker', { ticker }),
      );
      const entry = balances[ticker];
      // Null means that the answer came and had no entry for the ticker, which differs from the
      // undefined of a query still loading.
      if (!entry) return null;
      const { inOrderAmount, totalAmount, withdrawableAmount } = entry;
      return { freeze: inOrderAmount, total: totalAmount, withdrawable: withdrawableAmount };
    },
  });
}
