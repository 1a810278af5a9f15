import { storeCreate } from '#/shared/other/core/store/storeCreate';

type SubAccountActions = { setWasLandingScreenShown: (value: boolean) => void };

type SubAccountState = { wasLandingScreenShown: boolean; actions: SubAccountActions };

export const subAccountStore = storeCreate<SubAccountState>(
  (set) => ({
    wasLandingScreenShown: false,
    actions: {
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
    },
  }),
  { name: 'subaccountStore' },
);

export function subAccountStoreActions(): SubAccountActions {
  return subAccountStore.getState().actions;
}
