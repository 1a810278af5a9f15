/*
 * Readies the order form for a price picked on the chart: the market's restriction rules give a
 * limit form type, the store switches to it where needed, and the caller's scroll callback runs
 * last. The picked price itself isn't passed in here.
 */
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { queryGet } from '#/shared/api/core/query/queryGet';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeOrderRestrictionLimitFormType } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';

const LIMITS: readonly TradeFormOrderType[] = [
  TradeFormOrderType.LimitSimple,
  TradeFormOrderType.LimitAdvanced,
];

/** A price that was picked on the chart needs a form with a price, in view. */
export function tradeFormChartPick({
  market,
  mode,
  scrollToTop,
}: {
  market: string;
  mode: TradeMode;
  scrollToTop: () => void;
}): void {
  const tradeType = tradeOrderRestrictionTradeType(mode);
  const rules = queryGet(tradeOrderRestrictionConfigQuery({ market, tradeType }));
  const type = tradeOrderRestrictionLimitFormType(rules, mode);
  // Either limit form already has a price, so the user's choice between them is kept; without a
  // type nothing is switched.
  if (type && !LIMITS.includes(tradeStore.getState().orderType)) {
    tradeStoreActions().setOrderType(type);
  }
  scrollToTop();
}
