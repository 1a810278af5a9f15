import type { TextStyle } from 'react-native';
import { createStore } from 'zustand/vanilla';
import { apiSession } from '#/shared/api/core/session/apiSession';

export type ToastType = 'error' | 'info' | 'success' | 'warning';

export type ToastConfig = { textAlign?: TextStyle['textAlign']; title?: string };

export type ToastMessage = {
  id: number;
  type: ToastType;
  text: string;
  config: ToastConfig;
  /** What a notice leaves open. Once all of that is known, the notice leaves. */
  subjects?: string[];
  /** Whose notice it is: others don't see it. Without one it is for anybody. */
  account?: string | null;
};

type ToastState = {
  /** The latest toast; a new one takes its place. */
  toast: ToastMessage | null;
  /** What must not go unread: no toast takes their place. */
  notices: ToastMessage[];
};

export const toastStore = createStore<ToastState>(() => ({ toast: null, notices: [] }));

let toastCount = 0;

function messageMake(type: ToastType, text: string, config: ToastConfig): ToastMessage {
  toastCount += 1;
  return { id: toastCount, type, text, config };
}

export function toastStoreShow(type: ToastType, text: string, config: ToastConfig): void {
  toastStore.setState({ toast: messageMake(type, text, config) });
}

/** Shows an error that stays until it was read, or until `toastNoticesEnd`, to whom it belongs. */
export function toastNoticeShow(
  text: string,
  config: ToastConfig,
  subject: string,
  account = apiSession()?.externalId ?? null,
): void {
  const isSame = (each: ToastMessage) =>
    each.text === text && each.config.title === config.title && each.account === account;
  toastStore.setState(({ notices }) => {
    const subjects = [subject, ...notices.filter(isSame).flatMap((each) => each.subjects ?? [])];
    const notice = { ...messageMake('error', text, config), account, subjects };
    return { toast: null, notices: [...notices.filter((each) => !isSame(each)), notice] };
  });
}

/** Those that leave something open. */
export function toastNoticesGet(): ToastMessage[] {
  return toastStore.getState().notices.filter(({ subjects }) => subjects?.length);
}

/** A notice that is changed has to be read anew. */
export function toastNoticesChange(change: (notice: ToastMessage) => ToastMessage): void {
  toastStore.setState(({ notices }) => ({ notices: notices.map(change) }));
}

/** For whoever learns what notices have left open. */
export function toastNoticesEnd(...known: string[]): void {
  toastNoticesChange((notice) => {
    const subjects = notice.subjects?.filter((subject) => !known.includes(subject));
    return subjects?.length === notice.subjects?.length ? notice : { ...notice, subjects };
  });
}

/** For whoever begins anew: nothing that a guest was told is about them. */
export function toastStoreClear(): void {
  toastStore.setState(({ notices }) => ({
    toast: null,
    notices: notices.filter(({ account }) => account),
  }));
}

/** Ends a toast that has left the screen, unless another one has taken its place. */
export function toastStoreEnd(id: number): void {
  toastStore.setState(({ notices, toast }) => ({
    toast: toast?.id === id ? null : toast,
    notices: notices.filter((each) => each.id !== id),
  }));
}
