import { fileBytesAppend, fileBytesWrite } from '#/platform/fileSystem';
import { base64Decode } from '#/shared/other/core/base64';
import type { FileRef } from './FileRef';

/** Writes a text in the file's encoding: over the content, or after it. */
export function fileWrite(
  { uri, encoding }: FileRef,
  text: string,
  { append = false }: { append?: boolean } = {},
): Promise<void> {
  const bytes =
    encoding === 'base64' ? base64Decode(text) : new Uint8Array(new TextEncoder().encode(text));
  return append ? fileBytesAppend(uri, bytes) : fileBytesWrite(uri, bytes);
}
