/** The exchange's answer to a new order. */
export type TradeOrderPlaced = {
  orderId: number;
  /**
   * Given when the order has ended without trading all that was ordered, since nobody offered more:
   * what was ordered, and what of it nothing waits for any more. A spot buy by total counts money.
   */
  amount?: string;
  unfilled?: string;
};
