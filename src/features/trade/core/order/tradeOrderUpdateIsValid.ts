// Not used yet: for lists that are loaded while their updates already arrive.
import type { TradeOrderUpdate } from './TradeOrder';
import { TradeOrderUpdateType } from './tradeOrderEnums';

/** A list holds every order placed up to its `lastPutTime` (seconds) already. */
export function tradeOrderUpdateIsValid(
  [type, { ctime }]: TradeOrderUpdate<{ ctime: number }>,
  lastPutTime: number,
): boolean {
  return type !== TradeOrderUpdateType.Put || ctime > lastPutTime;
}
