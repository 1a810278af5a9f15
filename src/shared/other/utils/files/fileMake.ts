/*
 * Joins the cache directory and the name as they are, adding no separator.
 */
import { FILE_CACHE_DIRECTORY } from '#/platform/fileSystem';
import type { FileRef } from './FileRef';

export function fileMake(name: string, options?: Omit<FileRef, 'uri'>): FileRef {
  return { ...options, uri: `${FILE_CACHE_DIRECTORY}${name}` };
}
