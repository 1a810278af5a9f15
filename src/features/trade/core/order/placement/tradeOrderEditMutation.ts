/*
 * Sends the edit of an open order as one POST whose body goes out as given, so which fields an
 * order of that type may carry has to be settled beforehand. The answer is dropped: success
 * resolves with nothing.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrderEditBody } from './tradeOrderEditSubmit';

export function tradeOrderEdit(body: TradeOrderEditBody): HttpRequest {
  return { method: 'POST', url: { path: '/v2/trade/order/modify' }, body };
}

/** Changes an open order; the change comes back on the user's order stream. */
export function tradeOrderEditMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderEditMutation),
    mutationFn: async (body: TradeOrderEditBody): Promise<void> => {
      await httpExecute(tradeOrderEdit(body));
    },
  });
}
