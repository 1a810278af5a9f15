import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';

type AuthState = {
  /** When an invitation code was last saved, in milliseconds since 1970. */
  attributionArrivedAt: number | null;
  /** The sign-up's notice for the United States has been shown. */
  didShowUsModal: boolean;
  /**
   * The account that a registration's link has opened, by its external id, until the user has read
   * whose it is. Empty as long as the app doesn't know itself.
   */
  linkAccount: string | null;
  actions: {
    setAttributionArrivedAt: (time: number | null) => void;
    setDidShowUsModal: (didShow: boolean) => void;
    setLinkAccount: (externalId: string | null) => void;
  };
};

export const authStore: Store<AuthState> = storeCreate(
  (set) => ({
    attributionArrivedAt: null,
    didShowUsModal: false,
    linkAccount: null,
    actions: {
      setAttributionArrivedAt: (attributionArrivedAt) => set({ attributionArrivedAt }),
      setDidShowUsModal: (didShowUsModal) => set({ didShowUsModal }),
      setLinkAccount: (linkAccount) => set({ linkAccount }),
    },
  }),
  {
    name: 'store.auth',
    version: 1,
    partialize: ({ didShowUsModal, linkAccount }) => ({ didShowUsModal, linkAccount }),
  },
);
