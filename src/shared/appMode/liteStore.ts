import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

/** The two presentations of the app: a simple one and the full one. */
export const LiteAppMode = { Lite: 'lite', Pro: 'pro' } as const;
export type LiteAppMode = EnumValue<typeof LiteAppMode>;

/** Whether a user's first money has been greeted. */
export const LiteFirstDepositStatus = {
  /** Nobody has looked at the balances yet. */
  Unchecked: 'unchecked',
  Waiting: 'waiting',
  Done: 'done',
} as const;
export type LiteFirstDepositStatus = EnumValue<typeof LiteFirstDepositStatus>;

export const LiteMainPromoSlide = {
  AutoInvest: 'autoInvest',
  Earn: 'earn',
  Zephra: 'zephra',
  PlatformPay: 'platformPay',
} as const;
export type LiteMainPromoSlide = EnumValue<typeof LiteMainPromoSlide>;

type LiteActions = {
  setAppMode: (appMode: LiteAppMode) => void;
  setDisplayCurrency: (ticker: string) => void;
  setFirstDepositStatus: (status: LiteFirstDepositStatus) => void;
  hideSlide: (slide: LiteMainPromoSlide) => void;
  resetHiddenSlides: () => void;
};

type LiteState = {
  /** Unset until something chooses one. */
  appMode?: LiteAppMode;
  /** What amounts are shown as; the region's stable coin until the user chooses another. */
  displayCurrency?: string;
  firstDepositStatus: LiteFirstDepositStatus;
  hiddenSlides: LiteMainPromoSlide[];
  /** An earlier version of the app kept this store already. */
  isMigrated: boolean;
  actions: LiteActions;
};

export const liteStore = storeCreate<LiteState>(
  (set) => ({
    firstDepositStatus: LiteFirstDepositStatus.Unchecked,
    hiddenSlides: [],
    isMigrated: false,
    actions: {
      setAppMode: (appMode) => set({ appMode }),
      setDisplayCurrency: (displayCurrency) => set({ displayCurrency }),
      setFirstDepositStatus: (firstDepositStatus) => set({ firstDepositStatus }),
      hideSlide: (slide) =>
        set(({ hiddenSlides }) => ({ hiddenSlides: [...new Set([...hiddenSlides, slide])] })),
      resetHiddenSlides: () => set({ hiddenSlides: [] }),
    },
  }),
  {
    name: 'liteStore',
    version: 1,
    migrate: (saved) => ({ ...(saved as Partial<LiteState>), isMigrated: true }),
  },
);

export function liteStoreActions(): LiteActions {
  return liteStore.getState().actions;
}
