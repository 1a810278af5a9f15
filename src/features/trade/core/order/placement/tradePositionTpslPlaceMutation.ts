/*
 * Posts the guards of a position as one body, to a path that doesn't vary with the trade mode as
 * those of orders do. The answer is dropped, so success resolves with nothing.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradePositionTpslBody } from './TradeOrderBody';

/** Sets the take-profit and stop-loss of a whole position. */
export function tradePositionTpslPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradePositionTpslPlaceMutation),
    mutationFn: async (body: TradePositionTpslBody): Promise<void> => {
      await httpExecute({ method: 'POST', url: { path: '/v2/trade/tpsl' }, body });
    },
  });
}
