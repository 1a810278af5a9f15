import type { TextStyle } from 'react-native';
import { createStore } from 'zustand/vanilla';

export type ToastType = 'error' | 'info' | 'success' | 'warning';

export type ToastConfig = { textAlign?: TextStyle['textAlign']; title?: string };

export type ToastMessage = {
  id: number;
  type: ToastType;
  text: string;
  config: ToastConfig;
  /** What a notice leaves open. */
  subject?: string;
  /** That is known by now, and the notice leaves. */
  isOver?: boolean;
};

type ToastState = {
  /** The latest toast; a new one takes its place. */
  toast: ToastMessage | null;
  /** What must not go unread: no toast takes their place. */
  notices: ToastMessage[];
};

const EMPTY: ToastState = { toast: null, notices: [] };

export const toastStore = createStore<ToastState>(() => EMPTY);

let toastCount = 0;

function messageMake(type: ToastType, text: string, config: ToastConfig): ToastMessage {
  toastCount += 1;
  return { id: toastCount, type, text, config };
}

export function toastStoreShow(type: ToastType, text: string, config: ToastConfig): void {
  toastStore.setState({ toast: messageMake(type, text, config) });
}

/** Shows an error that stays until it was read, or until `toastNoticesEnd`. */
export function toastNoticeShow(text: string, config: ToastConfig, subject: string): void {
  const isOther = (each: ToastMessage) => each.text !== text || each.config.title !== config.title;
  toastStore.setState(({ notices }) => ({
    toast: null,
    notices: [...notices.filter(isOther), { ...messageMake('error', text, config), subject }],
  }));
}

export function toastNoticesGet(): ToastMessage[] {
  return toastStore.getState().notices;
}

/** A notice that is changed has to be read anew. */
export function toastNoticesChange(change: (notice: ToastMessage) => ToastMessage): void {
  toastStore.setState(({ notices }) => ({ notices: notices.map(change) }));
}

/** For whoever learns what notices have left open. */
export function toastNoticesEnd(...subjects: string[]): void {
  toastNoticesChange((notice) =>
    notice.subject && subjects.includes(notice.subject) ? { ...notice, isOver: true } : notice,
  );
}

/** For whoever begins anew: nothing that was told is about them. */
export function toastStoreClear(): void {
  toastStore.setState(EMPTY);
}

/** Ends a toast that has left the screen, unless another one has taken its place. */
export function toastStoreEnd(id: number): void {
  toastStore.setState(({ notices, toast }) => ({
    toast: toast?.id === id ? null : toast,
    notices: notices.filter((each) => each.id !== id),
  }));
}
