/** A level of an order book. */
export type TradeDepthLevel = [price: string, amount: string];

/** An order book, or changes to one, as the trade socket sends it; best prices first. */
export type TradeDepthBook = {
  asks?: TradeDepthLevel[];
  bids?: TradeDepthLevel[];
};
