/*
 * Names a submit button by its side. Outside hedge mode the shared side label is tried first; a
 * hedge side, or an empty label, falls through to a translation keyed by the full side, such as
 * `trade.form.confirm.openShort`.
 */
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { t } from '#/shared/localization/t';
import { tradeFormSideConfirmLabel, tradeFormSideFromTrade } from '../../core/order/TradeFormSide';
import { tradePositionSideIsHedge } from '../../core/position/TradePositionSide';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';

/** What a submit button does: "Buy BTC", "Close short BTC". */
export function tradeFormSideName(
  sideExtended: TradeSideExtended,
  mode: TradeMode,
  ticker: string,
): string {
  const { positionSide, side } = tradeSideExtendedIntoParts(sideExtended);
  const simple =
    !tradePositionSideIsHedge(positionSide) &&
    tradeFormSideConfirmLabel(tradeFormSideFromTrade(side), mode, ticker);
  return simple || t(`trade.form.confirm.${sideExtended}`, { ticker });
}
