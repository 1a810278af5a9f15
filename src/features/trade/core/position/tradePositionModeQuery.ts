import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { TradePositionMode } from './TradePositionMode';

const PATH = '/v2/trade/margin/position-mode';

/** How the account holds its positions. */
export function tradePositionModeQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePositionModeQuery),
    queryFn: async (context) => {
      const { mode } = await httpRead<{ mode: TradePositionMode }>(context, PATH);
      return mode;
    },
    meta: { holdings: true },
  });
}

/** The exchange refuses it while futures positions or orders are open. */
export function tradePositionModeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradePositionModeMutation),
    mutationFn: (mode: TradePositionMode) => httpPost(PATH, { mode }),
    changes: [tradePositionModeQuery],
    onSuccess: (_, mode) => queryUpdate(tradePositionModeQuery(), mode),
  });
}
