import { createStore } from 'zustand/vanilla';
import type { ModalEntry, ModalSingle } from './modalTypes';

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

function contextChange(id: string, change: (context: ModalSingle) => Partial<ModalSingle>): void {
  modalStore.setState(({ modals }) => ({
    modals: modals.map((modal) =>
      modal.id === id
        ? { ...modal, context: { ...modal.context, ...change(modal.context) } }
        : modal,
    ),
  }));
}

export function modalStoreSettle(id: string): void {
  contextChange(id, () => ({ isSettled: true }));
}

/** Keeps the user from closing a modal until the result is called: opened anew, it would send a second request. */
export function modalHold(id: string): () => void {
  const count = (change: number) =>
    contextChange(id, ({ holds = 0 }) => ({ holds: holds + change }));
  count(1);
  return () => count(-1);
}

type ModalsAside = { bringBack: () => void; dismiss: () => void };

/**
 * Takes what is in sight out of the way, as it is. What comes meanwhile shows, and what somebody else
 * has set aside before waits for them. What lies above the lock screen stays: the lock waits for it.
 */
export function modalsSetAside(): ModalsAside {
  const shown = modalStore
    .getState()
    .modals.filter(
      ({ context, options }) => !context.isAside && !context.isSettled && !options?.showOverPin,
    );
  const ids = new Set(shown.map(({ id }) => id));
  const turn = (isAside: boolean) => {
    if (ids.size === 0) return;
    modalStore.setState(({ modals }) => ({
      modals: modals.map((modal) =>
        ids.has(modal.id) ? { ...modal, context: { ...modal.context, isAside } } : modal,
      ),
    }));
  };
  turn(true);
  return {
    bringBack: () => turn(false),
    dismiss: () => {
      for (const id of ids) dismissals.get(id)?.();
    },
  };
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
