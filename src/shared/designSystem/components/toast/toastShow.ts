import { hapticPlay, hapticPlayError } from '../../core/haptic/haptic';
import { type ToastConfig, toastNoticeShow, toastStoreShow } from './toastStore';

type ToastOptions = Pick<ToastConfig, 'textAlign'>;
type ToastErrorOptions = ToastConfig & {
  shouldPlayHaptic?: boolean;
  /**
   * What the error leaves open, such as an `actionSubject`. It makes the toast a notice: no other one
   * takes its place, and it stays until it was read or `toastNoticesEnd` names its subject.
   */
  subject?: string;
  /** Whose notice it is, if not that of whoever is signed in; null for anybody's. */
  account?: string | null;
};

export function toastErrorShow(
  text: string,
  { account, shouldPlayHaptic = true, subject, textAlign, title }: ToastErrorOptions = {},
): void {
  if (shouldPlayHaptic) hapticPlayError();
  if (subject) toastNoticeShow(text, { textAlign, title }, subject, account);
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
