import { textScale } from '#/platform/textScale';

/** How many rows a side of the order book shows, and how tall each is. */
export type DepthRowConfig = { count: number; height: number };

/** The row height of the stacked book. */
export const DEPTH_STACK_ROW_HEIGHT = 20;
export const DEPTH_BOOK_ROW_HEIGHT = 24;
/** The room that the last price needs between the sides of the stacked book. */
export const DEPTH_LAST_PRICE_HEIGHT = 32;

/** As many rows of the stacked book as fit on each of its sides; they share what is left over. */
export function depthStackRowConfig(height: number, sides: number): DepthRowConfig {
  const side = Math.max(0, height - DEPTH_LAST_PRICE_HEIGHT * textScale()) / sides;
  const count = Math.floor(side / DEPTH_STACK_ROW_HEIGHT);
  return { count, height: count > 0 ? Math.floor(side / count) : DEPTH_STACK_ROW_HEIGHT };
}
