import { decompressSync, strFromU8 } from 'fflate';

/** The text of a received frame; binary frames are compressed. */
export function inflateSocketMessage(data: string | ArrayBuffer): string {
  return typeof data === 'string' ? data : strFromU8(decompressSync(new Uint8Array(data)));
}
