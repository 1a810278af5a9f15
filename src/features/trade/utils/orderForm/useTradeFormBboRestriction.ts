/*
 * Looks up the market's rules for the kind of order and, in an effect, has the owner clear or
 * replace a role that they don't allow.
 */
import { useEffect } from 'react';
import {
  type TradeOrderRestrictionBboState,
  tradeOrderRestrictionBboState,
} from '../../core/order/restriction/tradeOrderRestrictionStates';
import type { TradeFormBboType } from '../../core/order/tradeOrderEnums';
import {
  type TradeFormRestricted,
  useTradeOrderRestrictionEntry,
} from './useTradeFormFlagRestrictions';

/** Keeps a form's best-price role as the market demands it, and tells which roles it offers. */
export function useTradeFormBboRestriction({
  bboType,
  onBboTypeChange,
  ...restricted
}: TradeFormRestricted & {
  onBboTypeChange: (bboType: TradeFormBboType | undefined) => void;
}): TradeOrderRestrictionBboState | undefined {
  const state = tradeOrderRestrictionBboState(useTradeOrderRestrictionEntry(restricted));
  const isOffered = state !== undefined;
  // A value that isn't required leaves the user's choice alone.
  const forced = state?.required ? state.value : undefined;
  useEffect(() => {
    // Either branch calls only while the role is still wrong, so the effect comes to rest once the
    // owner has taken the change over.
    if (!isOffered && bboType) onBboTypeChange(undefined);
    else if (forced && bboType !== forced) onBboTypeChange(forced);
  }, [bboType, forced, isOffered, onBboTypeChange]);
  return state;
}
