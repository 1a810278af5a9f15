/*
 * Holds the display switches of the balance views, together with the actions that change them.
 * Since the actions are part of the state, `balanceStoreActions` can hand them to code that
 * doesn't subscribe to the store.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type BalanceActions = {
  setBotsSectionExpanded: (isOpen: boolean) => void;
  setHideZero: (hideZero: boolean) => void;
  toggleBalanceHidden: () => void;
};

type BalanceState = {
  /** Lists leave out the currencies of which the user has nothing. */
  hideZero: boolean;
  /** Every amount is masked. */
  isBalanceHidden: boolean;
  isBotsSectionExpanded: boolean;
  actions: BalanceActions;
};

export const balanceStore = storeCreate<BalanceState>(
  (set) => ({
    hideZero: false,
    isBalanceHidden: false,
    isBotsSectionExpanded: false,
    actions: {
      setBotsSectionExpanded: (isBotsSectionExpanded) => set({ isBotsSectionExpanded }),
      setHideZero: (hideZero) => set({ hideZero }),
      // Flips the state as it is at the call, so two calls in a row cancel out.
      toggleBalanceHidden: () => set((state) => ({ isBalanceHidden: !state.isBalanceHidden })),
    },
  }),
  {
    name: 'balanceStore',
    // Leaves the bots section and the functions in `actions` out of what is persisted.
    partialize: ({ hideZero, isBalanceHidden }) => ({ hideZero, isBalanceHidden }),
  },
);

export function balanceStoreActions(): BalanceActions {
  return balanceStore.getState().actions;
}

export function balanceStoreToggleBalanceHidden(): void {
  balanceStoreActions().toggleBalanceHidden();
}
