import { marketNameIsFutures } from '#/features/markets/core/market/marketNames';
import { nameBegunFind } from '#/shared/api/core/answers/names';
import { apiErrorIsNotFound, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiScopeCompat } from '#/shared/api/core/http/apiScope';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { noop } from '#/shared/other/core/noop';
import { TradePositionMode } from './TradePositionMode';
import { tradePositionSideIsHedge } from './TradePositionSide';
import { tradePositionsNowRead } from './tradePositionListQuery';

const PATH = '/v2/trade/margin/position-mode';

async function modeRead(context: HttpReadContext): Promise<TradePositionMode | undefined> {
  const { mode } = await httpRead<{ mode: string }>(context, PATH);
  return nameBegunFind(TradePositionMode, mode);
}

/** Some exchanges tell it by the positions alone; those on margin are held one way in either mode. */
async function modeOfPositions(context: HttpReadContext): Promise<TradePositionMode | undefined> {
  const positions = [...(await tradePositionsNowRead(context)).values()];
  if (positions.some(({ position_side: side }) => tradePositionSideIsHedge(side))) {
    return TradePositionMode.Hedge;
  }
  const isOneWay = positions.some(({ market }) => marketNameIsFutures(market));
  return isOneWay ? TradePositionMode.OneWay : undefined;
}

/** How the account holds its positions. */
export function tradePositionModeQuery(): QueryConfig<TradePositionMode> {
  return queryConfigMake<TradePositionMode>({
    queryKey: queryKeyMake(tradePositionModeQuery),
    queryFn: async (context) => {
      let reason: unknown = new Error('The exchange’s position mode isn’t known here');
      const told = await modeRead(context).catch((error) => {
        if (!apiErrorIsRefusal(error)) throw error;
        reason = error;
      });
      // With the last position closed, it is what it was, or what the user has chosen since.
      const mode =
        told ?? (await modeOfPositions(context).catch(noop)) ?? queryGet(tradePositionModeQuery());
      if (mode) return mode;
      throw reason;
    },
    meta: { holdings: true, persist: true },
  });
}

/**
 * Answers whether the exchange has changed it, which it refuses while futures positions or orders are open.
 * Where it knows neither this nor the mode, the choice says in which mode the app places orders.
 */
export function tradePositionModeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradePositionModeMutation),
    mutationFn: async (mode: TradePositionMode) => {
      try {
        await httpPost(PATH, { mode });
        return true;
      } catch (error) {
        if (!apiErrorIsNotFound(error)) throw error;
        const isUntold = await modeRead(apiScopeCompat()).then(() => false, apiErrorIsNotFound);
        if (isUntold) return false;
        throw error;
      }
    },
    changes: [tradePositionModeQuery],
    onSuccess: (_, mode) => queryUpdate(tradePositionModeQuery(), mode),
  });
}
