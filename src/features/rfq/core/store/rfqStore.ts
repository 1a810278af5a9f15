import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';

type RfqState = {
  /** When a campaign for quotes brought the user, in milliseconds since 1970. */
  capturedAt: number | null;
};

export const rfqStore: Store<RfqState> = storeCreate<RfqState>(() => ({ capturedAt: null }), {
  name: 'store.rfq',
  version: 1,
  partialize: ({ capturedAt }) => ({ capturedAt }),
});
