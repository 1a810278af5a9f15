import { storeCreate } from '#/shared/other/core/store/storeCreate';

export type TradeTermsState = {
  isTermsFuturesShown?: boolean;
  isTermsMarginShown?: boolean;
  actions: { accept: (terms: TradeTerms) => void };
};

/** The terms that a region asks its users to accept before they trade with borrowed money. */
export type TradeTerms = 'futures' | 'margin';

/** Which trading terms were accepted on this phone. */
export const tradeTermsStore = storeCreate<TradeTermsState>(
  (set) => ({
    actions: {
      accept: (terms) =>
        set(terms === 'margin' ? { isTermsMarginShown: true } : { isTermsFuturesShown: true }),
    },
  }),
  { name: 'store.tradeTerms', version: 1 },
);
