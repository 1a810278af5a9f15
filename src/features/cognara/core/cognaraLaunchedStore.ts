import { storeCreate } from '#/shared/other/core/store/storeCreate';

const KEPT_MAX = 100;

/**
 * The cards that were launched on this phone, the newest first. A strategy needn't tell its own, and its
 * leverage may be another card's.
 */
export const cognaraLaunchedStore = storeCreate(() => ({ cardIds: [] as string[] }), {
  name: 'cognaraLaunchedStore',
});

export function cognaraLaunchedNote(cardId: string): void {
  cognaraLaunchedStore.setState(({ cardIds }) => ({
    cardIds: [cardId, ...cardIds].slice(0, KEPT_MAX),
  }));
}
