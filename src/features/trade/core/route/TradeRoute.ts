import type { TradeTab } from '#/features/markets/core/market/TradeTab';
import type { TradeFormSide } from '../order/TradeFormSide';
import type { TradeUserInfoTab } from '../TradeUserInfoTab';

/** What the trade screen shows; also its navigation parameters. */
export type TradeRoute = {
  market: string;
  mode: TradeTab;
  side?: TradeFormSide;
  tab?: TradeUserInfoTab;
};

export type TradeRouteChange = Partial<TradeRoute>;
