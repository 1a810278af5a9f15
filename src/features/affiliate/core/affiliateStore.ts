/*
 * Holds two flags of the affiliate pages, whether the join window is open and whether the
 * application was sent, with a setter for each. Both start as false.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type AffiliateActions = {
  setAffiliateJoinModalShown: (isShown: boolean) => void;
  setSendForm: (isSendForm: boolean) => void;
};

type AffiliateState = {
  affiliateJoinModalShown: boolean;
  /** The application to the programme has been sent and awaits review. */
  isSendForm: boolean;
  actions: AffiliateActions;
};

export const affiliateStore = storeCreate<AffiliateState>(
  (set) => ({
    affiliateJoinModalShown: false,
    isSendForm: false,
    actions: {
      setAffiliateJoinModalShown: (affiliateJoinModalShown) => set({ affiliateJoinModalShown }),
      setSendForm: (isSendForm) => set({ isSendForm }),
    },
  }),
  { name: 'AffiliateStore' },
);

/**
 * Reads the actions from the store directly, so code outside components, such as the handler for a
 * session's end, can call them.
 */
export function affiliateStoreActions(): AffiliateActions {
  return affiliateStore.getState().actions;
}
