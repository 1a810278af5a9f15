import { databaseMake } from './database';

const FILES = 'files';
const database = databaseMake('files', [FILES]);

type Bytes = Uint8Array<ArrayBuffer>;

/**
 * What the browser won't keep, since its room is full or the user forbids it: a document is handed
 * over all the same. It lasts until the app ends.
 */
const held = new Map<string, Bytes>();

/** Files here need no folders: a file's address is its whole name. */
export const FILE_CACHE_DIRECTORY = 'cache:///';

export type FileInfo = { uri: string; exists: boolean; size: number };

function joined(before: Bytes | undefined, bytes: Bytes): Bytes {
  if (!before) return bytes;
  const whole = new Uint8Array(before.length + bytes.length);
  whole.set(before);
  whole.set(bytes, before.length);
  return whole;
}

const keptRead = (uri: string): Promise<Bytes | undefined> =>
  database.get<Bytes>(FILES, uri).catch(() => undefined);

export async function fileBytesRead(uri: string): Promise<Bytes> {
  const bytes = held.get(uri) ?? (await keptRead(uri));
  if (!bytes) throw new Error(`No file at ${uri}`);
  return bytes;
}

export async function fileBytesWrite(uri: string, bytes: Bytes): Promise<void> {
  held.set(uri, bytes);
  try {
    await database.set(FILES, uri, bytes);
    if (held.get(uri) === bytes) held.delete(uri);
  } catch {
    // It stays held.
  }
}

export async function fileBytesAppend(uri: string, bytes: Bytes): Promise<void> {
  if (!held.has(uri)) {
    try {
      await database.update<Bytes>(FILES, uri, (before) => joined(before, bytes));
      return;
    } catch {
      // Goes on in memory.
    }
  }
  const kept = await keptRead(uri);
  held.set(uri, joined(held.get(uri) ?? kept, bytes));
}

export async function fileInfoRead(uri: string): Promise<FileInfo> {
  const bytes = held.get(uri) ?? (await keptRead(uri));
  return { uri, exists: bytes !== undefined, size: bytes?.length ?? 0 };
}

/** Deletes all files but one. */
export async function filesDelete({ except }: { except: string }): Promise<void> {
  const isDoomed = (uri: string) => uri !== except;
  for (const uri of [...held.keys()].filter(isDoomed)) held.delete(uri);
  const uris = await database.keys(FILES);
  await Promise.all(uris.filter(isDoomed).map((uri) => database.delete(FILES, uri)));
}
