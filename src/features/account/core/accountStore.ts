import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

/** The page that the user wants the app to open with. */
export const StartPage = { Home: 'home', CryptoCard: 'cryptoCard' } as const;
export type StartPage = EnumValue<typeof StartPage>;

type AccountActions = {
  setStartPage: (startPage: StartPage) => void;
  setInitialRouteName: (initialRouteName: string) => void;
};

type AccountState = {
  startPage: StartPage;
  /** The first screen of this run. */
  initialRouteName: string;
  actions: AccountActions;
};

export const accountStore = storeCreate<AccountState>(
  (set) => ({
    startPage: StartPage.Home,
    initialRouteName: 'Tabs',
    actions: {
      setStartPage: (startPage) => set({ startPage }),
      setInitialRouteName: (initialRouteName) => set({ initialRouteName }),
    },
  }),
  {
    name: 'accountStore',
    version: 0,
    partialize: ({ actions, initialRouteName, ...saved }) => saved,
  },
);
