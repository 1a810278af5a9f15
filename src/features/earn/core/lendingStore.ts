import { storeCreate } from '#/shared/other/core/store/storeCreate';

type LendingActions = { setOnlyMyAssets: (onlyMyAssets: boolean) => void };

type LendingState = {
  /** The plans on offer leave out the currencies of which the user has nothing. */
  onlyMyAssets: boolean;
  actions: LendingActions;
};

export const lendingStore = storeCreate<LendingState>(
  (set) => ({
    onlyMyAssets: false,
    actions: { setOnlyMyAssets: (onlyMyAssets) => set({ onlyMyAssets }) },
  }),
  { name: 'lendingStore' },
);

export function lendingStoreActions(): LendingActions {
  return lendingStore.getState().actions;
}
