import { createStore } from 'zustand/vanilla';

type AffiliateState = {
  /** The request to join the programme has been sent. */
  isSendForm: boolean;
  actions: { setSendForm: (isSendForm: boolean) => void };
};

export const affiliateStore = createStore<AffiliateState>()((set) => ({
  isSendForm: false,
  actions: { setSendForm: (isSendForm) => set({ isSendForm }) },
}));
