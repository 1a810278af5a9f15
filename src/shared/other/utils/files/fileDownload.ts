/*
 * Fetches a report or other file over the network and stores its bytes at the reference's `uri`.
 */
import { fileBytesWrite } from '#/platform/fileSystem';
import { networkFetch } from '#/platform/networkFetch';
import type { FileRef } from './FileRef';

type FileDownloadResult = { uri: string; status: number; headers: Record<string, string> };

/** Downloads an address with the session's cookies; nothing when that failed. Never throws. */
export async function fileDownload(
  { uri }: FileRef,
  url: string,
): Promise<FileDownloadResult | undefined> {
  try {
    const response = await networkFetch(url, { credentials: 'include' });
    // Other success codes such as 204 count as failures too, and leave the file as it was.
    if (response.status !== 200) return undefined;
    await fileBytesWrite(uri, new Uint8Array(await response.arrayBuffer()));
    return { uri, status: response.status, headers: Object.fromEntries(response.headers) };
  } catch {
    return undefined;
  }
}
