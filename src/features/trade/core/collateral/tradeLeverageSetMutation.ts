/*
 * Posts a new leverage for the account, then has the figures that depend on it read again.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { invalidateMargin } from './invalidateMargin';
import { tradeLeverageGetQuery } from './tradeLeverageGetQuery';

export function tradeLeverageSetMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeLeverageSetMutation),
    mutationFn: async (body: { leverage: number }): Promise<void> => {
      await httpExecute({ method: 'POST', url: { path: '/v2/trade/margin/leverage' }, body });
      // Not awaited, unlike the margin figures, which keep the mutation pending. If the post
      // throws, neither is invalidated.
      void queryInvalidate(tradeLeverageGetQuery());
      await invalidateMargin();
    },
  });
}
