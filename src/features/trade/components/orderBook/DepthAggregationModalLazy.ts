/*
 * Puts the price-step dialog behind a dynamic import, so its code need not be loaded with the
 * order book.
 */
import { modalLazy } from '#/shared/designSystem';

export const DepthAggregationModalLazy = modalLazy(() =>
  import('./DepthAggregationModal').then((m) => m.DepthAggregationModal),
);
