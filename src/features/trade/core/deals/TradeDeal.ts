/** A public deal. */
export type TradeDeal = {
  /** Rises with time within a market. */
  id: string;
  /** In seconds since 1970, with decimals. */
  time: number;
  price: string;
  amount: string;
  /** The taker's side. */
  type: 'buy' | 'sell';
};
