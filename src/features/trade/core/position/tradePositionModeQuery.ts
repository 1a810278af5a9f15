import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { noop } from '#/shared/other/core/noop';
import { TradePositionMode } from './TradePositionMode';
import { tradePositionSideIsHedge } from './TradePositionSide';
import { tradePositionsNowRead } from './tradePositionListQuery';

const PATH = '/v2/trade/margin/position-mode';

/** Some exchanges tell it by the positions alone; those on margin are held one way in either mode. */
async function isHedging(context: HttpReadContext): Promise<boolean> {
  const positions = [...(await tradePositionsNowRead(context)).values()];
  return positions.some(({ position_side: side }) => tradePositionSideIsHedge(side));
}

/** How the account holds its positions. */
export function tradePositionModeQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePositionModeQuery),
    queryFn: async (context) => {
      try {
        const { mode } = await httpRead<{ mode: TradePositionMode }>(context, PATH);
        return mode;
      } catch (error) {
        const isKnown = apiErrorIsRefusal(error) && (await isHedging(context).catch(noop));
        if (isKnown) return TradePositionMode.Hedge;
        throw error;
      }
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
