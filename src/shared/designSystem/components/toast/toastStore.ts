import type { TextStyle } from 'react-native';
import { createStore } from 'zustand/vanilla';

export type ToastType = 'error' | 'info' | 'success' | 'warning';

export type ToastConfig = { textAlign?: TextStyle['textAlign']; title?: string };

export type ToastMessage = { id: number; type: ToastType; text: string; config: ToastConfig };

/** The latest toast; a new one takes the place of the one shown. */
export const toastStore = createStore<{ toast: ToastMessage | null }>(() => ({ toast: null }));

let toastCount = 0;

export function toastStoreShow(type: ToastType, text: string, config: ToastConfig): void {
  toastCount += 1;
  toastStore.setState({ toast: { id: toastCount, type, text, config } });
}

/** For a toast that is no longer true. */
export function toastStoreClear(): void {
  toastStore.setState({ toast: null });
}

/** Ends a toast that has left the screen, unless another one has taken its place. */
export function toastStoreEnd(id: number): void {
  if (toastStore.getState().toast?.id === id) toastStore.setState({ toast: null });
}
