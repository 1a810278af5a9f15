import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

/** The two presentations of the app: a simple one and the full one. */
export const LiteAppMode = { Lite: 'lite', Pro: 'pro' } as const;
export type LiteAppMode = EnumValue<typeof LiteAppMode>;

type LiteActions = { setAppMode: (appMode: LiteAppMode) => void };
type LiteState = {
  /** Unset until something chooses one. */
  appMode?: LiteAppMode;
  actions: LiteActions;
};

export const liteStore = storeCreate<LiteState>(
  (set) => ({ actions: { setAppMode: (appMode) => set({ appMode }) } }),
  { name: 'liteStore', version: 0, partialize: ({ actions, ...saved }) => saved },
);

export function liteStoreActions(): LiteActions {
  return liteStore.getState().actions;
}
