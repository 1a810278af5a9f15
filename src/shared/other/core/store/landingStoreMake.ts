import { type Store, storeCreate } from './storeCreate';

type LandingState = {
  /** The user has seen what the product is. */
  wasLandingScreenShown: boolean;
  actions: { setWasLandingScreenShown: (wasLandingScreenShown: boolean) => void };
};

/** For a product that introduces itself once. */
export function landingStoreMake(name: string, wasLandingScreenShown = false): Store<LandingState> {
  return storeCreate<LandingState>(
    (set) => ({
      wasLandingScreenShown,
      actions: { setWasLandingScreenShown: (wasShown) => set({ wasLandingScreenShown: wasShown }) },
    }),
    { name },
  );
}
