/*
 * Keeps the mute choice and whether the tree is lit. Only the mute choice passes `partialize`, so
 * a lit tree isn't part of what is stored.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type HighlightsState = {
  isMuted: boolean;
  /** The user has lit the tree in this session. */
  isTreeLit: boolean;
  lightTree: () => void;
  sessionClear: () => void;
  toggleMute: () => void;
};

export const highlightsStore = storeCreate<HighlightsState>(
  (set) => ({
    isMuted: false,
    isTreeLit: false,
    lightTree: () => set({ isTreeLit: true }),
    // Leaves the mute choice as it is for the next user.
    sessionClear: () => set({ isTreeLit: false }),
    toggleMute: () => set(({ isMuted }) => ({ isMuted: !isMuted })),
  }),
  { name: 'highlightsStore', partialize: ({ isMuted }) => ({ isMuted }) },
);
