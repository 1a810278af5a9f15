/** The line at the price of an order that is being prepared; the user can drag it. */
export type ChartPriceLine = {
  price: number | string;
  /** Whether the price came from dragging the line. */
  isPriceFromLine: boolean;
  lineColor: string;
  dragColor: string;
  handleBackgroundColor: string;
  handleBorderColor: string;
  handleTextColor: string;
  labelBackgroundColor: string;
};
