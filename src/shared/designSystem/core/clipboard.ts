import { clipboardTextRead, clipboardTextWrite } from '#/platform/clipboard';
import { t } from '#/shared/localization/t';
import { toastErrorShow, toastInfoShow } from '../components/toast/toastShow';

/** Rejects when the browser refuses, or has no clipboard for this page. */
export async function clipboardRead(): Promise<string> {
  return clipboardTextRead();
}

type ClipboardWriteOptions = {
  /** Keeps the text out of the system's clipboard previews, where it can. */
  isSensitive?: boolean;
  shouldShowToast?: boolean;
};

/**
 * Copies a text and says so, also when the browser refuses: what is pasted then is something else. A
 * promised text has to be given during the press; its own failure is the caller's to tell. Gives whether it
 * was copied.
 */
export async function clipboardWrite(
  text: string | Promise<string>,
  { isSensitive, shouldShowToast = true }: ClipboardWriteOptions = {},
): Promise<boolean> {
  try {
    await clipboardTextWrite(text, { isSensitive });
  } catch {
    await text;
    toastErrorShow(t('clipboard.refused'));
    return false;
  }
  if (shouldShowToast) toastInfoShow(t('global.copied'));
  return true;
}
