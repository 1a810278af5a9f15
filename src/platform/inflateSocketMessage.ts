let inflate: ((data: ArrayBuffer) => string) | undefined;

export function inflateSocketMessageIsReady(): boolean {
  return inflate !== undefined;
}

/** Fetches what inflates binary frames. */
export async function inflateSocketMessageLoad(): Promise<void> {
  const { decompressSync, strFromU8 } = await import('fflate');
  inflate = (data) => strFromU8(decompressSync(new Uint8Array(data)));
}

/** The text of a received frame; binary frames are compressed. */
export function inflateSocketMessage(data: string | ArrayBuffer): string {
  if (typeof data === 'string') return data;
  if (!inflate) throw new Error('Binary frames can’t be read yet');
  return inflate(data);
}
