/*
 * Holds in memory, for each surface, the order being prepared and the draft of its form. Setting
 * an order replaces the surface's record whole, while the setters of single fields go through
 * patch, which only changes an order that is there, so set has to come first. The getters answer
 * only when the market or the form kind asked for is the stored one; otherwise the data reads as
 * absent.
 */
import { createStore } from 'zustand/vanilla';
import {
  type TradeChartOrderFormDraft,
  type TradeChartOrderPriceSource,
  type TradeChartOrderRecord,
  type TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from './TradeChartOrder';

type Orders = { [Surface in TradeChartOrderSurface]?: TradeChartOrderRecord };
type Forms = { [Surface in TradeChartOrderSurface]?: TradeChartOrderFormDraft };

type TradeChartOrderActions = {
  set: (surface: TradeChartOrderSurface, order: TradeChartOrderRecord) => void;
  setPrice: (
    surface: TradeChartOrderSurface,
    price: string,
    priceLineId: string | null,
    lastPrice?: string,
  ) => void;
  setPriceSource: (surface: TradeChartOrderSurface, source: TradeChartOrderPriceSource) => void;
  setIsPlacing: (surface: TradeChartOrderSurface, isPlacing: boolean) => void;
  setIsMarket: (surface: TradeChartOrderSurface, isMarket: boolean) => void;
  setDirection: (
    surface: TradeChartOrderSurface,
    direction: TradeChartOrderRecord['direction'],
    source: TradeChartOrderSideSource,
  ) => void;
  setDestination: (
    surface: TradeChartOrderSurface,
    destination: TradeChartOrderRecord['destination'],
  ) => void;
  setForm: (
    surface: TradeChartOrderSurface,
    kind: string,
    draft: Omit<TradeChartOrderFormDraft, 'kind'>,
  ) => void;
  clear: (surface: TradeChartOrderSurface) => void;
};

type TradeChartOrderState = {
  orders: Orders;
  forms: Forms;
  actions: TradeChartOrderActions;
};

/** The orders that the user prepares on charts. They end with the session of use. */
export const tradeChartOrderStore = createStore<TradeChartOrderState>()((set) => {
  /** A surface without an order keeps having none. */
  function patch(surface: TradeChartOrderSurface, change: Partial<TradeChartOrderRecord>) {
    // Zustand merges the returned object into the state one level deep, so forms and actions stay
    // as they are, and an empty object changes no field.
    set(({ orders }) => {
      const order = orders[surface];
      return order ? { orders: { ...orders, [surface]: { ...order, ...change } } } : {};
    });
  }

  return {
    orders: {},
    forms: {},
    actions: {
      // Draft and order change in one update, so no subscriber sees the new order beside the draft
      // of another market. With no order before, the markets differ too, so a draft left without
      // an order is dropped.
      set: (surface, order) =>
        set(({ forms, orders }) => ({
          // Amounts of one market mean nothing on another.
          forms:
            orders[surface]?.market === order.market ? forms : { ...forms, [surface]: undefined },
          orders: { ...orders, [surface]: order },
        })),
      // A call without lastPrice erases the stored one, because the spread in patch copies
      // undefined as well.
      setPrice: (surface, price, priceLineId, lastPrice) =>
        patch(surface, { lastPrice, price, priceLineId }),
      setPriceSource: (surface, priceSource) => patch(surface, { priceSource }),
      setIsPlacing: (surface, isPlacing) => patch(surface, { isPlacing }),
      setIsMarket: (surface, isMarket) => patch(surface, { isMarket }),
      setDirection: (surface, direction, directionSource) =>
        patch(surface, { direction, directionSource }),
      setDestination: (surface, destination) => patch(surface, { destination }),
      setForm: (surface, kind, draft) =>
        set(({ forms }) => {
          // A draft of another kind is not carried over: after 'limit', a call for 'market' starts
          // empty. The merge is shallow, so new values replace the earlier values as a whole.
          const kept = forms[surface]?.kind === kind ? forms[surface] : undefined;
          return { forms: { ...forms, [surface]: { ...kept, ...draft, kind } } };
        }),
      clear: (surface) =>
        set(({ forms, orders }) => ({
          forms: { ...forms, [surface]: undefined },
          orders: { ...orders, [surface]: undefined },
        })),
    },
  };
});

/**
 * The actions object is made once and no action replaces it, so callers may keep a reference to
 * it.
 */
export function tradeChartOrderStoreActions(): TradeChartOrderActions {
  return tradeChartOrderStore.getState().actions;
}

export function tradeChartOrderGet(
  surface: TradeChartOrderSurface,
  market: string,
): TradeChartOrderRecord | null {
  const order = tradeChartOrderStore.getState().orders[surface];
  return order?.market === market ? order : null;
}

export function tradeChartOrderChartFormGet(kind: string): TradeChartOrderFormDraft | undefined {
  const draft = tradeChartOrderStore.getState().forms[TradeChartOrderSurface.Chart];
  return draft?.kind === kind ? draft : undefined;
}

export function tradeChartOrderChartClear(): void {
  tradeChartOrderStoreActions().clear(TradeChartOrderSurface.Chart);
}

/** The exchange has taken the order, or may have. One that was begun on a chart since then stays. */
export function tradeChartOrderPlaced(): void {
  // The mark is part of the record, so an order set in the meantime without it is left alone.
  if (tradeChartOrderStore.getState().orders[TradeChartOrderSurface.Chart]?.isPlacing) {
    tradeChartOrderChartClear();
  }
}
