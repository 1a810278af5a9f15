import { clipboardTextRead, clipboardTextWrite } from '#/platform/clipboard';
import { t } from '#/shared/localization/t';
import { toastInfoShow } from '../components/toast/toastShow';

export function clipboardRead(): Promise<string> {
  return clipboardTextRead();
}

export type ClipboardWriteOptions = {
  /** Keeps the text out of the system's clipboard previews, where it can. */
  isSensitive?: boolean;
  shouldShowToast?: boolean;
};

/** Copies a text and says so. */
export async function clipboardWrite(
  text: string,
  { isSensitive, shouldShowToast = true }: ClipboardWriteOptions = {},
): Promise<void> {
  await clipboardTextWrite(text, { isSensitive });
  if (shouldShowToast) {
    toastInfoShow(t('global.copied'));
  }
}
