import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';

type AuthState = {
  /** When an invitation code was last saved, in milliseconds since 1970. */
  attributionArrivedAt: number | null;
  /** The sign-up's notice for the United States has been shown. */
  didShowUsModal: boolean;
  actions: {
    setAttributionArrivedAt: (time: number | null) => void;
    setDidShowUsModal: (didShow: boolean) => void;
  };
};

export const authStore: Store<AuthState> = storeCreate(
  (set) => ({
    attributionArrivedAt: null,
    didShowUsModal: false,
    actions: {
      setAttributionArrivedAt: (attributionArrivedAt) => set({ attributionArrivedAt }),
      setDidShowUsModal: (didShowUsModal) => set({ didShowUsModal }),
    },
  }),
  { name: 'store.auth', version: 1, partialize: ({ didShowUsModal }) => ({ didShowUsModal }) },
);
