import { Styles } from '#/shared/designSystem';
import { DEPTH_LAST_PRICE_HEIGHT } from './depthRowConfig';

/** The frame of the stacked book, the same while it loads. */
export const depthStackStyles = Styles.create({
  stack: { gap: 4 },
  /** Where the texts of the rows begin and end. */
  columns: { paddingLeft: 12, paddingRight: 4 },
  book: { flexBasis: 0, flexGrow: 1, overflow: 'hidden' },
  /** What is left over by whole rows is shared by both sides of the price. */
  lastPrice: { flexGrow: 1, minHeight: DEPTH_LAST_PRICE_HEIGHT },
});
