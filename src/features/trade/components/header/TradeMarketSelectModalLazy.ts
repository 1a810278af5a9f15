import { modalLazy } from '#/shared/designSystem';

/** The market lists weigh more than most screens that offer them. */
export const TradeMarketSelectModalLazy = modalLazy(() =>
  import('./TradeMarketSelectModal').then((m) => m.TradeMarketSelectModal),
);
