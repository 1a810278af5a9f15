import { storeCreate } from '#/shared/other/core/store/storeCreate';

type HomeState = {
  /** What was shown once and stays away; what concerns one account has its id in the name. */
  shown: Record<string, true>;
  productsVisits: number;
  /** In milliseconds; 0 before. */
  firstVisitAt: number;
};

export const homeStore = storeCreate<HomeState>(
  () => ({ shown: {}, productsVisits: 0, firstVisitAt: 0 }),
  { name: 'homeStore' },
);

export function homeWasShown(name: string): boolean {
  return name in homeStore.getState().shown;
}

/** An account that signs out takes the names with its id along. */
export function homeShownForgetAccounts(): void {
  homeStore.setState(({ shown }) => ({
    shown: Object.fromEntries(Object.entries(shown).filter(([name]) => !name.includes('/'))),
  }));
}

export function homeShownMark(name: string): void {
  homeStore.setState(({ shown }) => ({ shown: { ...shown, [name]: true } }));
}
