/*
 * Remembers whether the activities' introduction was seen. Components read the flag through the
 * hook and set it with the function it returns, which writes to the store and so renders them
 * again.
 */
import { useStore } from '#/shared/designSystem';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type ActivitiesState = { introSeen: boolean; actions: { setIntroSeen: (value: boolean) => void } };

export const activitiesStore = storeCreate<ActivitiesState>(
  (set) => ({
    introSeen: getOnboardingDefaultValue(),
    actions: { setIntroSeen: (introSeen) => set({ introSeen }) },
  }),
  { name: 'activities' },
);

function activitiesStoreActions(): ActivitiesState['actions'] {
  return activitiesStore.getState().actions;
}

/**
 * Lives outside the hook, so its identity is the same on every render.
 */
function activitiesMarkIntroSeen(): void {
  activitiesStoreActions().setIntroSeen(true);
}

export function useActivitiesIntroSeen() {
  const introSeen = useStore(activitiesStore, (state) => state.introSeen);
  return { introSeen, markIntroSeen: activitiesMarkIntroSeen };
}
