import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';

type AuthState = {
  /** When an invitation code was last saved, in milliseconds since 1970. */
  attributionArrivedAt: number | null;
  /** The sign-up's notice for the United States has been shown. */
  didShowUsModal: boolean;
  /** A registration's link has opened the session, and the user hasn't read yet whose account it is. */
  isOpenedByLink: boolean;
  actions: {
    setAttributionArrivedAt: (time: number | null) => void;
    setDidShowUsModal: (didShow: boolean) => void;
    setIsOpenedByLink: (isOpenedByLink: boolean) => void;
  };
};

export const authStore: Store<AuthState> = storeCreate(
  (set) => ({
    attributionArrivedAt: null,
    didShowUsModal: false,
    isOpenedByLink: false,
    actions: {
      setAttributionArrivedAt: (attributionArrivedAt) => set({ attributionArrivedAt }),
      setDidShowUsModal: (didShowUsModal) => set({ didShowUsModal }),
      setIsOpenedByLink: (isOpenedByLink) => set({ isOpenedByLink }),
    },
  }),
  {
    name: 'store.auth',
    version: 1,
    partialize: ({ didShowUsModal, isOpenedByLink }) => ({ didShowUsModal, isOpenedByLink }),
  },
);
