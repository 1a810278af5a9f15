/*
 * Reads and sets the account's leverage at one endpoint. The mutation does not refresh anything in
 * its own function; its config lists the queries that it changes, which are the leverage and the
 * margin figures.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { MARGIN_FIGURES } from './marginFigures';

/** The account's leverage. */
export function tradeLeverageGetQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeLeverageGetQuery),
    queryFn: async (context) => {
      const { leverage } = await httpRead<{ leverage: number }>(
        context,
        '/v2/trade/margin/leverage',
      );
      // Unwrapped here, so readers of the query get the bare number.
      return leverage;
    },
    meta: { holdings: true },
  });
}

export function tradeLeverageSetMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeLeverageSetMutation),
    mutationFn: async (body: { leverage: number }): Promise<void> => {
      await httpPost('/v2/trade/margin/leverage', body);
    },
    // A constant, as the body names no record: the leverage belongs to the account as a whole.
    recordOf: () => 'account',
    adds: false,
    changes: [tradeLeverageGetQuery, ...MARGIN_FIGURES],
    changesAwaited: true,
  });
}
