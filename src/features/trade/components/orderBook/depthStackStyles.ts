import { Styles } from '#/shared/designSystem';
import { DEPTH_ORDER_ICON_SIZE } from './DepthOrderIcon';
import { DEPTH_LAST_PRICE_HEIGHT } from './depthRowConfig';

/** Beside the texts of the rows; the mark of an own order stands in it. */
export const DEPTH_STACK_PADDING = { paddingLeft: DEPTH_ORDER_ICON_SIZE, paddingRight: 4 } as const;

/** The frame of the stacked book, the same while it loads. */
export const depthStackStyles = Styles.create({
  stack: { gap: 4 },
  /** Where the texts of the rows begin and end. */
  columns: DEPTH_STACK_PADDING,
  book: { flexBasis: 0, flexGrow: 1, overflow: 'hidden' },
  /** What is left over by whole rows is shared by both sides of the price. */
  lastPrice: { flexGrow: 1, minHeight: DEPTH_LAST_PRICE_HEIGHT },
});
