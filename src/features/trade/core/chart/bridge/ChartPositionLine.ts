/** One of the lines of an open position. */
export type ChartPositionLine = {
  /** The position's id. */
  id: string;
  lineId: string;
  price: number;
  text: string;
  /** The text of the quantity box; without a text there is no box. */
  quantity: string;
  /** Whether the line has a control that closes the position. */
  canClose: boolean;
  lineStyle: 2;
  lineColor: string;
  borderColor: string;
  backgroundColor: string;
  textColor: string;
  quantityColor: string;
  quantityTextColor: string;
  /** Lines without it have a price on the axis. */
  customization?: { forcePriceAxisLabel: boolean };
};
