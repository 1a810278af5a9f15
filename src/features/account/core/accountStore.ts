import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

/** The page that the user wants the app to open with. */
export const StartPage = { Home: 'home', CryptoCard: 'cryptoCard' } as const;
export type StartPage = EnumValue<typeof StartPage>;

/** The gradient behind the home screen. `SubAcc` is not chosen: it marks a sub-account. */
export const HomeBgType = {
  Blue: 'blue',
  Green: 'green',
  Pink: 'pink',
  Red: 'red',
  SubAcc: 'subAcc',
} as const;
export type HomeBgType = EnumValue<typeof HomeBgType>;

/** Two big cards and three small rows. */
export const MAX_HOME_CHARTS_COUNT = 5;

type AccountActions = {
  setHomeBg: (homeBg: HomeBgType) => void;
  setProducts: (products: string[]) => void;
  setHomeCharts: (markets: string[]) => void;
  setStartPage: (startPage: StartPage) => void;
  setInitialRouteName: (initialRouteName: string) => void;
};

type AccountState = {
  startPage: StartPage;
  /** The first screen of this run. */
  initialRouteName: string;
  homeBg: HomeBgType;
  /** The products that the user chose for the home screen, in order; empty until they choose. */
  products: string[];
  /** Market names, or "LAST" for the newest listing; empty until the user chooses. */
  homeChartsSelectedMarkets: string[];
  actions: AccountActions;
};

export const accountStore = storeCreate<AccountState>(
  (set) => ({
    startPage: StartPage.Home,
    initialRouteName: 'Tabs',
    homeBg: HomeBgType.Blue,
    products: [],
    homeChartsSelectedMarkets: [],
    actions: {
      setHomeBg: (homeBg) => set({ homeBg }),
      setProducts: (products) => set({ products }),
      setHomeCharts: (homeChartsSelectedMarkets) => set({ homeChartsSelectedMarkets }),
      setStartPage: (startPage) => set({ startPage }),
      setInitialRouteName: (initialRouteName) => set({ initialRouteName }),
    },
  }),
  { name: 'accountStore', partialize: ({ actions, initialRouteName, ...saved }) => saved },
);

export function accountStoreActions(): AccountActions {
  return accountStore.getState().actions;
}
