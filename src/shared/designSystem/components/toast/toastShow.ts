import { hapticPlay, hapticPlayError } from '../../core/haptic/haptic';
import { type ToastConfig, toastStoreShow } from './toastStore';

type ToastOptions = Pick<ToastConfig, 'textAlign'>;
type ToastErrorOptions = ToastConfig & { shouldPlayHaptic?: boolean };

export function toastErrorShow(
  text: string,
  { shouldPlayHaptic = true, textAlign, title }: ToastErrorOptions = {},
): void {
  if (shouldPlayHaptic) hapticPlayError();
  toastStoreShow('error', text, { textAlign, title });
}

export function toastInfoShow(text: string, { textAlign }: ToastOptions = {}): void {
  toastStoreShow('info', text, { textAlign });
}

export function toastSuccessShow(text: string, { textAlign }: ToastOptions = {}): void {
  toastStoreShow('success', text, { textAlign });
}

export function toastWarningShow(text: string, { textAlign }: ToastOptions = {}): void {
  hapticPlay('notificationWarning');
  toastStoreShow('warning', text, { textAlign });
}
