import { databaseMake } from './database';

const FILES = 'files';
const database = databaseMake('files', [FILES]);

type Bytes = Uint8Array<ArrayBuffer>;

/** Files here need no folders: a file's address is its whole name. */
export const FILE_CACHE_DIRECTORY = 'cache:///';

export type FileInfo = { uri: string; exists: boolean; size: number };

export async function fileBytesRead(uri: string): Promise<Bytes> {
  const bytes = await database.get<Bytes>(FILES, uri);
  if (!bytes) throw new Error(`No file at ${uri}`);
  return bytes;
}

export async function fileBytesWrite(uri: string, bytes: Bytes): Promise<void> {
  await database.set(FILES, uri, bytes);
}

export async function fileBytesAppend(uri: string, bytes: Bytes): Promise<void> {
  await database.update<Bytes>(FILES, uri, (before = new Uint8Array()) => {
    const joined = new Uint8Array(before.length + bytes.length);
    joined.set(before);
    joined.set(bytes, before.length);
    return joined;
  });
}

export async function fileInfoRead(uri: string): Promise<FileInfo> {
  const bytes = await database.get<Bytes>(FILES, uri);
  return { uri, exists: bytes !== undefined, size: bytes?.length ?? 0 };
}

/** Deletes all files but one. */
export async function filesDelete({ except }: { except: string }): Promise<void> {
  const uris = await database.keys(FILES);
  await Promise.all(uris.filter((uri) => uri !== except).map((uri) => database.delete(FILES, uri)));
}
