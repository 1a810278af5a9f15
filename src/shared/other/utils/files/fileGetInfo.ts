/*
 * Looks up a file by its `uri` alone; the encoding plays no part.
 */
import { type FileInfo, fileInfoRead } from '#/platform/fileSystem';
import type { FileRef } from './FileRef';

export function fileGetInfo({ uri }: FileRef): Promise<FileInfo> {
  return fileInfoRead(uri);
}
