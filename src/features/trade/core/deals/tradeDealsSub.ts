import type { SocketListenerWithParams } from '#/shared/api/core/socket/SocketListener';
import { TradeMarketSubscription } from '../feed/TradeMarketSubscription';
import type { TradeDeal } from './TradeDeal';

/** Deals newest first. */
type TradeDealsUpdate = [market: string, deals: TradeDeal[]];
/** `params` is the market's name on the trade socket. */
export type TradeDealsListener = SocketListenerWithParams<TradeDealsUpdate, string>;

/** The public deals of all markets. The server answers each request with the latest ones of each. */
class TradeDealsSubscription extends TradeMarketSubscription<TradeDealsUpdate, TradeDealsUpdate> {
  constructor() {
    super('deals');
  }

  updatesRead(update: TradeDealsUpdate): [market: string, update: TradeDealsUpdate][] {
    return [[update[0], update]];
  }
}

export const tradeDealsSub = new TradeDealsSubscription();
