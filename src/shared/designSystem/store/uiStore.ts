/*
 * Keeps the user's theme and haptics settings in one store. Components follow the theme through a
 * hook, while the setters and the haptics setting are read from the current state without
 * subscribing. `partialize` picks out the two settings and leaves the actions behind.
 */
import { useStore } from 'zustand';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

export type ThemeSetting = 'light' | 'dark' | 'system';

type UIState = {
  theme: ThemeSetting;
  /** Absent until the user changes it; then haptics are on. */
  hapticEnabled?: boolean;
  actions: {
    setTheme(theme: ThemeSetting): void;
    setHapticEnabled(hapticEnabled: boolean): void;
  };
};

export const uiStore = storeCreate<UIState>(
  (set) => ({
    theme: 'system',
    actions: {
      setTheme: (theme) => set({ theme }),
      setHapticEnabled: (hapticEnabled) => set({ hapticEnabled }),
    },
  }),
  { name: 'uiStore', partialize: ({ theme, hapticEnabled }) => ({ theme, hapticEnabled }) },
);

export function uiStoreActions() {
  return uiStore.getState().actions;
}

export function uiStoreHapticEnabled(): boolean {
  // Only an absent value becomes true; a chosen false stays.
  return uiStore.getState().hapticEnabled ?? true;
}

export function useUIStoreTheme(): ThemeSetting {
  return useStore(uiStore, ({ theme }) => theme);
}
