/*
 * Checks a picked receipt by its stated type, then by its size, and turns the resulting error into
 * a translated text.
 */
import type { PickedFile } from '#/platform/filePick';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const P2P_RECEIPT_MIME_TYPES = ['application/pdf', 'image/jpeg', 'image/jpg', 'image/png'];
/**
 * 5,242,880 bytes; a file of exactly this size still passes.
 */
const SIZE_MAX = 5 * 1024 * 1024;

export const P2pReceiptError = { Format: 'format', Size: 'size' } as const;
export type P2pReceiptError = EnumValue<typeof P2pReceiptError>;

/**
 * A missing type counts as a wrong format, whereas a missing size counts as zero and passes.
 */
export function p2pReceiptValidate({
  mimeType = '',
  size = 0,
}: Pick<PickedFile, 'mimeType' | 'size'>): P2pReceiptError | undefined {
  if (!P2P_RECEIPT_MIME_TYPES.includes(mimeType)) return P2pReceiptError.Format;
  return size > SIZE_MAX ? P2pReceiptError.Size : undefined;
}

export function p2pReceiptErrorText(error: P2pReceiptError): string {
  const isFormat = error === P2pReceiptError.Format;
  return t(isFormat ? 'p2pExpress.receipt.errorFormat' : 'p2pExpress.receipt.errorSize');
}
