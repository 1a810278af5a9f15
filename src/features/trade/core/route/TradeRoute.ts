import type { TradeFormSide } from '../order/TradeFormSide';
import type { TradeTab } from '../TradeTab';
import type { TradeUserInfoTab } from '../TradeUserInfoTab';

/** What the trade screen shows; also its navigation parameters. */
export type TradeRoute = {
  market: string;
  mode: TradeTab;
  side?: TradeFormSide;
  tab?: TradeUserInfoTab;
};

export type TradeRouteChange = Partial<TradeRoute>;
