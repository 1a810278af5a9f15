import { hapticPlay, hapticPlayError } from '../../core/haptic/haptic';
import { type ToastConfig, toastNoticeShow, toastStoreShow } from './toastStore';

type ToastOptions = Pick<ToastConfig, 'textAlign'>;
type ToastErrorOptions = ToastConfig & {
  shouldPlayHaptic?: boolean;
  /** No other toast takes its place, and it doesn't leave before somebody was there to read it. */
  isNotice?: boolean;
};

export function toastErrorShow(
  text: string,
  { isNotice = false, shouldPlayHaptic = true, textAlign, title }: ToastErrorOptions = {},
): void {
  if (shouldPlayHaptic) hapticPlayError();
  if (isNotice) toastNoticeShow(text, { textAlign, title });
  else toastStoreShow('error', text, { textAlign, title });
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
