import { DatabaseSilence } from './database';
import { secureStorage } from './secureStorage';
import { siteStorage } from './siteStorage';

const KEY = 'device/id';

let finding: Promise<string> | undefined;

/** Tells this installation from all others; random, and kept until the browser's data is wiped. */
export async function deviceUniqueId(): Promise<string> {
  const stored = siteStorage.get(KEY);
  if (stored) return stored;
  finding ??= idFindOrMake().finally(() => {
    finding = undefined;
  });
  return finding;
}

/** The PIN is derived from it, so it is also kept where the PIN is: the site's texts may be full. */
async function idFindOrMake(): Promise<string> {
  const spare = await secureStorage.get(KEY).catch((error) => {
    // There may be one, and no PIN would fit another.
    if (error instanceof DatabaseSilence) throw error;
    return undefined;
  });
  const id = spare?.password ?? randomHex();
  if (!spare) await secureStorage.set(KEY, { username: 'id', password: id }).catch(() => {});
  siteStorage.set(KEY, id);
  return id;
}

function randomHex(): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
}

/** The name of the phone's board, which a browser doesn't tell. */
export function deviceHardwareId(): string {
  return '';
}
