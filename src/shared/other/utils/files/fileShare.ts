import { fileCopyShare } from '#/platform/fileHandOver';
import { fileBytesRead } from '#/platform/fileSystem';
import type { FileRef } from './FileRef';
import { fileMimeType, fileNameGet } from './fileMimeType';

export async function fileShare({ uri }: FileRef): Promise<void> {
  const name = fileNameGet(uri);
  await fileCopyShare({ name, mimeType: fileMimeType(name), bytes: await fileBytesRead(uri) });
}
