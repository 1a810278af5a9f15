import { envVersionGet } from '#/shared/env/core/envVersion';
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import { MILLISECONDS_ZERO } from '#/shared/time/duration';

type AppUpdateState = {
  /** When the optional prompt was last shown, in milliseconds since the epoch. */
  lastDisplayDate: number;
  /** The store version that the user doesn't want to hear of again. */
  skippedUpdateVersion: string;
  actions: {
    setLastDisplayDate: (milliseconds: number) => void;
    setSkippedUpdateVersion: (version: string) => void;
  };
};

export const appUpdateStore: Store<AppUpdateState> = storeCreate(
  (set) => ({
    lastDisplayDate: MILLISECONDS_ZERO,
    skippedUpdateVersion: envVersionGet(),
    actions: {
      setLastDisplayDate: (lastDisplayDate) => set({ lastDisplayDate }),
      setSkippedUpdateVersion: (skippedUpdateVersion) => set({ skippedUpdateVersion }),
    },
  }),
  { name: 'appUpdateStore' },
);

export function appUpdateStoreActions(): AppUpdateState['actions'] {
  return appUpdateStore.getState().actions;
}
