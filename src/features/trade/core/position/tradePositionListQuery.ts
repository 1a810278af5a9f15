import { listFind } from '#/shared/api/core/answers/payload';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { type HttpReadContext, httpReadRecords } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type RecordRead, recordRead } from '#/shared/api/core/query/recordRead';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { TradeOwnSubscription } from '../feed/TradeOwnSubscription';
import { tradeOwnFeed } from '../feed/tradeOwnFeed';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import {
  type TradePosition,
  type TradePositionSocket,
  tradePositionFromTrade,
} from './TradePosition';

/** What has become of one position; some exchanges send all of them with each change. */
type TradePositionUpdate =
  | [type: TradeOrderUpdateType, position: TradePositionSocket]
  | TradePositionSocket[]
  | [TradePositionSocket[]];
/** By id, the one opened first first. A change makes a new map. */
export type TradePositionList = ReadonlyMap<TradePosition['id'], TradePosition>;

const tradePositionsSub = new TradeOwnSubscription<TradePositionUpdate>('position');

function positionsById(records: readonly TradePositionSocket[]): TradePositionList {
  return new Map(records.map((position) => [position.id, tradePositionFromTrade(position)]));
}

async function positionsFetch(scope: ApiScope): Promise<TradePositionList> {
  const answer = await socketTradeExecute(
    { method: 'position.query', params: [], authRequired: true },
    { scope },
  );
  const records = listFind<TradePositionSocket>(answer);
  if (!records) throw new Error('No list of positions');
  return positionsById(records);
}

/** Where no socket tells of them: whoever can't see a position can't close it either. */
async function positionsRead(context: HttpReadContext): Promise<TradePositionList> {
  const path = '/v2/trade/margin/positions';
  return positionsById(
    await httpReadRecords<TradePositionSocket>(context, path, ['id', 'market', 'amount']),
  );
}

export function tradePositionListUpdate(
  list: TradePositionList,
  updates: TradePositionUpdate[],
): TradePositionList {
  let positions = new Map(list);
  for (const update of updates) {
    const [type, position] = update;
    if (type === undefined || typeof type === 'object') {
      positions = new Map(positionsById(update.flat() as TradePositionSocket[]));
    } else if (type === TradeOrderUpdateType.Finish) positions.delete(position.id);
    else positions.set(position.id, tradePositionFromTrade(position));
  }
  return positions;
}

/** Some exchanges tell of them over the socket, but only when they are asked. */
function positionsAsk(context: HttpReadContext): Promise<TradePositionList> {
  if (tradeOwnLine.isSilent) return positionsRead(context);
  return positionsFetch(apiScopeFromQuery(context)).catch(() => positionsRead(context));
}

/** The open positions as the exchange has them now: the live list may be some seconds late. */
export function tradePositionsNowRead(context: HttpReadContext): Promise<TradePositionList> {
  return positionsAsk(context).catch((error) => {
    // Some exchanges tell of them over the socket alone: that may be back before patience ends.
    if (tradeOwnLine.isSilent) return positionsFetch(apiScopeFromQuery(context));
    throw error;
  });
}

function tradePositionsNowQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePositionsNowQuery),
    queryFn: tradePositionsNowRead,
    gcTime: 0,
    retry: false,
  });
}

/** Gives nothing once the position is closed. */
export function tradePositionRead(
  id: TradePosition['id'],
  unread?: () => Promise<TradePosition>,
): RecordRead<TradePosition | undefined> {
  return recordRead(tradePositionsNowQuery(), (positions) => positions.get(id), unread);
}

/** The user's open positions, kept equal to the exchange's. */
export function tradePositionListQuery(): QueryConfig<TradePositionList> {
  const config: QueryConfig<TradePositionList> = queryConfigRealtimeMake<TradePositionList>({
    queryKey: queryKeyMake(tradePositionListQuery),
    fedBy: [tradeOwnLine],
    askFn: positionsAsk,
    hasRows: (positions) => positions.size > 0,
    queryFn: (context) =>
      tradeOwnFeed<TradePositionList, TradePositionUpdate>(
        {
          query: tradePositionListQuery,
          config,
          subscription: tradePositionsSub,
          listen: (listener) => socketTradeSubscribe(tradePositionsSub, listener),
          load: positionsFetch,
          reconcile: tradePositionListUpdate,
          update: tradePositionListUpdate,
        },
        context,
      ),
    meta: { holdings: true },
    retry: false,
  });
  return config;
}
