import type { Freeze } from '../../core/modal/FreezeContext';
import { modalStore, modalStoreCovers } from './modalStore';

/** Freezes the app's content while a modal lies over it. */
export const modalFreeze: Freeze = {
  isFrozen: () => modalStoreCovers(modalStore.getState(), 'disableFreeze'),
  onThaw: (listener) =>
    modalStore.subscribe((state, previous) => {
      if (
        modalStoreCovers(previous, 'disableFreeze') &&
        !modalStoreCovers(state, 'disableFreeze')
      ) {
        listener();
      }
    }),
};
