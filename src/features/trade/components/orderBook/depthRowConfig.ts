/** How many rows a side of the order book shows, and how tall each is. */
export type DepthRowConfig = { count: number; height: number };

/** The row height of the stacked book. */
export const DEPTH_STACK_ROW_HEIGHT = 20;
export const DEPTH_BOOK_ROW_HEIGHT = 24;
