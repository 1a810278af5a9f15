import { createStore } from 'zustand/vanilla';
import type { ModalEntry } from './modalTypes';

type ModalState = {
  /** First presented first. */
  modals: readonly ModalEntry[];
  actions: { dismissAll: () => void };
};

/** How to end each presented modal without its answer. */
const dismissals = new Map<string, () => void>();

export const modalStore = createStore<ModalState>(() => ({
  modals: [],
  actions: {
    dismissAll: () => {
      for (const dismiss of [...dismissals.values()]) dismiss();
    },
  },
}));

export function modalStoreAdd(entry: ModalEntry, dismiss: () => void): void {
  dismissals.set(entry.id, dismiss);
  modalStore.setState(({ modals }) => ({ modals: [...modals, entry] }));
}

export function modalStoreSettle(id: string): void {
  modalStore.setState(({ modals }) => ({
    modals: modals.map((modal) =>
      modal.id === id ? { ...modal, context: { ...modal.context, isSettled: true } } : modal,
    ),
  }));
}

/** Takes what is presented out of the way, as it is, or brings it back. What comes meanwhile shows. */
export function modalsSetAside(isAside: boolean): void {
  if (!isAside && !modalStore.getState().modals.some(({ context }) => context.isAside)) return;
  modalStore.setState(({ modals }) => ({
    modals: modals.map((modal) => ({ ...modal, context: { ...modal.context, isAside } })),
  }));
}

export function modalStoreRemove(id: string): void {
  dismissals.delete(id);
  modalStore.setState(({ modals }) => ({ modals: modals.filter((modal) => modal.id !== id) }));
}

export function modalStoreHasModal(id: string): boolean {
  return modalStore.getState().modals.some((modal) => modal.id === id);
}

/** Whether a modal still waits for its answer and lacks the option that lets content beneath live. */
export function modalStoreCovers(
  { modals }: Pick<ModalState, 'modals'>,
  exemption: 'disableFreeze' | 'disableLazy',
): boolean {
  return modals.some(
    ({ context: { isAside, isSettled }, options }) =>
      !isAside && !isSettled && !options?.[exemption],
  );
}

export function modalDismissAll(): void {
  modalStore.getState().actions.dismissAll();
}

export function modalIsAnyPresented(): boolean {
  return modalStore.getState().modals.length > 0;
}

export function modalWaitUntilNonePresented(): Promise<void> {
  return new Promise((resolve) => {
    if (!modalIsAnyPresented()) {
      resolve();
      return;
    }
    const stop = modalStore.subscribe(({ modals }) => {
      if (modals.length === 0) {
        stop();
        resolve();
      }
    });
  });
}
