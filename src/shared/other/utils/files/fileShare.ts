/*
 * Reads the whole file into memory and passes it to the platform's share step. A failed read
 * rejects, where `fileSave` would return false.
 */
import { fileCopyShare } from '#/platform/fileHandOver';
import { fileBytesRead } from '#/platform/fileSystem';
import type { FileRef } from './FileRef';
import { fileMimeType, fileNameGet } from './fileMimeType';

/** False when the user closed the share sheet. */
export async function fileShare({ uri }: FileRef): Promise<boolean> {
  const name = fileNameGet(uri);
  return fileCopyShare({ name, mimeType: fileMimeType(name), bytes: await fileBytesRead(uri) });
}
