/*
 * Looks up the market's rules for a kind of order and holds the post-only and reduce-only switches
 * to them. The hooks own no switch: they work out the value that must hold, report it through the
 * owner's callback in an effect when the current one differs, and return the flag's state. Hiding
 * the reduce-only switch is handled apart from the rules, directly on the form.
 */
import { useEffect, useRef } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { FormHandle } from '#/shared/designSystem';
import { TradeOrderRestrictionFlagName } from '../../core/order/restriction/TradeOrderRestrictionConfig';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import {
  type TradeOrderRestrictionFlagState,
  tradeOrderRestrictionFlagResolveSubmit,
  tradeOrderRestrictionFlagState,
} from '../../core/order/restriction/tradeOrderRestrictionStates';
import { tradeOrderRestrictionEntry } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import type { TradeFormBboType, TradeFormOrderType } from '../../core/order/tradeOrderEnums';

export type TradeFormRestricted = {
  bboType?: TradeFormBboType | null;
  formType: TradeFormOrderType;
  market: Pick<MarketMeta, 'market'>;
  mode: TradeMode;
};

/** What the market's rules say about one kind of order. */
export function useTradeOrderRestrictionEntry({
  formType,
  market,
  mode,
}: Omit<TradeFormRestricted, 'bboType'>) {
  // The rules are queried by market and trade type, so the mode is turned into its trade type
  // first.
  const tradeType = tradeOrderRestrictionTradeType(mode);
  const { data } = useQuery(tradeOrderRestrictionConfigQuery({ market: market.market, tradeType }));
  return tradeOrderRestrictionEntry(data, formType);
}

function useFlagState(
  { bboType, ...restricted }: TradeFormRestricted,
  flag: TradeOrderRestrictionFlagName,
): TradeOrderRestrictionFlagState {
  // The entry depends on market, mode and kind of order alone; the best-price role comes in only
  // here, where the flag's state is chosen.
  return tradeOrderRestrictionFlagState(useTradeOrderRestrictionEntry(restricted), bboType, flag);
}

// Not used yet: for order forms whose post-only switch stands alone.
/** Keeps a form's post-only switch as the market demands it. */
export function useTradeFormPostOnlyRestriction({
  onPostOnlyChange,
  postOnly,
  ...restricted
}: TradeFormRestricted & {
  onPostOnlyChange: (postOnly: boolean) => void;
  postOnly?: boolean;
}): TradeOrderRestrictionFlagState {
  const state = useFlagState(restricted, TradeOrderRestrictionFlagName.PostOnly);
  const held = tradeOrderRestrictionFlagResolveSubmit(state, postOnly ?? false);
  useEffect(() => {
    // An unset switch is resolved as false but compared as it is, so undefined is reported as
    // false once when false is what holds.
    if (held !== postOnly) onPostOnlyChange(held);
  }, [held, onPostOnlyChange, postOnly]);
  return state;
}

/** Turns a form's reduce-only switch off wherever it isn't shown: what can't be seen isn't sent. */
export function useTradeFormReduceOnlyUnseen<Values extends { reduceOnly?: boolean }>(
  form: FormHandle<Values>,
  isShown: boolean,
): void {
  // Runs at the start and when the form or its visibility changes, not at each change of a value.
  // A switch that is unset or off is left untouched.
  useEffect(() => {
    if (isShown || !form.state.values.reduceOnly) return;
    form.setFieldValue('reduceOnly' as never, false as never);
  }, [form, isShown]);
}

/**
 * Keeps a form's reduce-only switch as the market demands it. Another best-price role begins with
 * what that role demands.
 */
export function useTradeFormReduceOnlyRestriction({
  onReduceOnlyChange,
  reduceOnly,
  ...restricted
}: TradeFormRestricted & {
  onReduceOnlyChange: (reduceOnly: boolean) => void;
  reduceOnly?: boolean;
}): TradeOrderRestrictionFlagState {
  const { bboType } = restricted;
  const state = useFlagState(restricted, TradeOrderRestrictionFlagName.ReduceOnly);
  const { required } = state;
  const held = tradeOrderRestrictionFlagResolveSubmit(state, reduceOnly ?? false);
  // Starts with the first role, so that mounting doesn't count as a change and a switch that was
  // already on isn't reset by it.
  const bboTypeSeen = useRef(bboType);
  useEffect(() => {
    const isOtherRole = bboTypeSeen.current !== bboType;
    // Noted before anything is reported, so that the run which follows the owner's update no
    // longer sees a new role.
    bboTypeSeen.current = bboType;
    // A new role drops the user's earlier choice: with reduceOnly true and required false, it
    // reports false even if the rules would let true stand. When the switch already equals what is
    // required, the ordinary check below decides.
    if (isOtherRole && (reduceOnly ?? false) !== required) onReduceOnlyChange(required);
    else if (held !== reduceOnly) onReduceOnlyChange(held);
  }, [bboType, held, onReduceOnlyChange, reduceOnly, required]);
  return state;
}
