/*
 * Reads one bot, or its profit curve, and evens out the answers before they are cached. The bot's
 * kind picks the path, and the raw record then passes through helpers that complete its orders,
 * its stop loss and its stock ticker. The two typed variants are the same query with the kind
 * fixed.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { httpRead, httpReadList } from '#/shared/api/core/http/httpRead';
import type { QueryConfigAsking } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '../bot';
import { BOT_STALE_TIME } from '../botConstants';

export type BotPnlPoint = {
  timestamp: number;
  /** In the bot's money currency. */
  pnl: string;
  /** "2.5" is 2.5 %. */
  percent: string;
};

/** As it comes: the market's name tells what is traded. */
type Answer<Details = BotDetails> = Details extends BotDetails
  ? Omit<Details, 'stockTicker'> & { stockTicker?: string }
  : never;

/**
 * Keeps unknown orders (undefined) apart from none (empty lists). A DCA bot has one flat list, a
 * grid bot one for each side, and a side that is missing becomes empty: `{ ask: [] }` gives `{
 * ask: [], bid: [] }`.
 */
function ordersWhole({ openOrders, type }: Answer): BotDetails['openOrders'] {
  const needed = ['amount', 'price', 'type'] as const;
  if (!openOrders) return undefined;
  if (type === BotType.SpotDca) return recordsWhole(openOrders, needed);
  return {
    ask: recordsWhole(openOrders.ask ?? [], needed),
    bid: recordsWhole(openOrders.bid ?? [], needed),
  };
}

/** Some exchanges have a DCA bot's stop loss, which is a percentage, under that name alone. */
function stopLossFind({ parameters, type }: Answer): object {
  // An empty object changes nothing when it is spread into the details.
  if (type !== BotType.SpotDca || !parameters) return {};
  // `??` passes over null as well as undefined. A `stopLoss` of "5" wins over a `stopLossPercent`
  // of "10", and a "0" is kept too.
  const stopLoss = parameters.stopLoss ?? parameters.stopLossPercent;
  return { parameters: { ...parameters, stopLoss } };
}

/** The path of the other kind answers 404. */
export function botDetailsQuery({ id, type }: { id: string; type: BotType }) {
  const path = type === BotType.SpotGrid ? '/bots/grid/:id' : '/bots/dca/:id';
  return queryConfigMake({
    queryKey: queryKeyMake(botDetailsQuery, { id, type }),
    queryFn: async (context) => {
      const details = await httpRead<Answer>(context, fillPath(path, { id }));
      // The name is taken from the market just when the answer doesn't tell it.
      const stockTicker = details.stockTicker ?? marketMetaGuess(details.market).stockTicker;
      const openOrders = ordersWhole(details);
      // The order matters: the raw details come first, so that the completed fields replace them.
      // The cast is needed because the spread loses the link between a bot's type and the shape of
      // its orders.
      return { ...details, ...stopLossFind(details), openOrders, stockTicker } as BotDetails;
    },
    staleTime: BOT_STALE_TIME,
  });
}

export function botSpotGridDetailsQuery({ id }: { id: string }) {
  // Shares its key, and so its cache entry, with `botDetailsQuery` for the same bot; the cast
  // merely narrows the type.
  return botDetailsQuery({ id, type: BotType.SpotGrid }) as QueryConfigAsking<BotSpotGridDetails>;
}

export function botSpotDcaDetailsQuery({ id }: { id: string }) {
  return botDetailsQuery({ id, type: BotType.SpotDca }) as QueryConfigAsking<BotSpotDcaDetails>;
}

/** The oldest point first. Without bounds (Unix seconds) it spans the bot's whole life. */
export function botPnlChartQuery(params: { id: string; from?: number; to?: number }) {
  // The id goes into the path and the bounds go along as parameters. The key holds them all, so
  // each period is cached apart.
  const { id, ...bounds } = params;
  return queryConfigMake({
    queryKey: queryKeyMake(botPnlChartQuery, params),
    queryFn: async (context) =>
      recordsWhole(
        await httpReadList<BotPnlPoint>(context, fillPath('/bots/:id/pnl-chart', { id }), bounds),
        ['percent', 'pnl', 'timestamp'],
      ),
    staleTime: BOT_STALE_TIME,
  });
}
