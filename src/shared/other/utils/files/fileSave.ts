import { fileCopySave } from '#/platform/fileHandOver';
import { fileBytesRead } from '#/platform/fileSystem';
import type { FileRef } from './FileRef';
import { fileMimeType, fileNameGet } from './fileMimeType';

/** Gives the user a copy of the file; false when that failed. Never throws. */
export async function fileSave({ uri }: FileRef): Promise<boolean> {
  try {
    const name = fileNameGet(uri);
    fileCopySave({ name, mimeType: fileMimeType(name), bytes: await fileBytesRead(uri) });
    return true;
  } catch {
    return false;
  }
}
