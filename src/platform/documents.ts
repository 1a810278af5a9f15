import { type Database, databaseMake } from './database';

/** Files that the app keeps for itself, in a folder of its own. */
type DocumentsFolder = {
  /** Nothing when there is no such file. */
  read: (name: string) => Promise<string | undefined>;
  write: (name: string, text: string) => Promise<void>;
  clear: () => Promise<void>;
};

const STORE = 'files';

export function documentsFolder(name: string): DocumentsFolder {
  const files: Database = databaseMake(`documents/${name}`, [STORE]);
  return {
    read: (file) => files.get<string>(STORE, file),
    write: (file, text) => files.set(STORE, file, text),
    clear: () => files.clear(STORE),
  };
}
