/*
 * Takes the name off the end of a file's address and finds the MIME type for that name, as saving
 * and sharing need both.
 */
import { recordGet } from '#/shared/other/core/recordGet';

const MIME_TYPES: Record<string, string> = {
  aac: 'audio/aac',
  apng: 'image/apng',
  avif: 'image/avif',
  bmp: 'image/bmp',
  csv: 'text/csv',
  gif: 'image/gif',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  json: 'application/json',
  pdf: 'application/pdf',
  png: 'image/png',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

/**
 * Without a slash `lastIndexOf` gives -1, so the slice starts at 0 and returns the whole text.
 */
export function fileNameGet(uri: string): string {
  return uri.slice(uri.lastIndexOf('/') + 1);
}

/** By the extension as it is written; what isn't known is plain text. */
export function fileMimeType(name: string): string {
  const extension = name.includes('.') ? name.slice(name.lastIndexOf('.') + 1) : '';
  return recordGet(MIME_TYPES, extension) ?? 'text/plain';
}
