import { databaseMake } from './database';

export type Credential = { username: string; password: string };

type Entry = { username: string; iv: Uint8Array<ArrayBuffer>; secret: ArrayBuffer };

const KEYS = 'keys';
const ENTRIES = 'entries';
const database = databaseMake('secure', [KEYS, ENTRIES]);

let keyReading: Promise<CryptoKey> | undefined;

/** The key that everything is encrypted with. Scripts can use it but never read it out. */
function keyGet(): Promise<CryptoKey> {
  keyReading ??= keyReadOrMake().catch((error) => {
    keyReading = undefined;
    throw error;
  });
  return keyReading;
}

async function keyReadOrMake(): Promise<CryptoKey> {
  const stored = await database.get<CryptoKey>(KEYS, 'main');
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have made one meanwhile.
  return database.update<CryptoKey>(KEYS, 'main', (other) => other ?? made);
}

/** The service's name is part of what is authenticated, so entries can't be swapped. */
function algorithm(service: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams {
  return { name: 'AES-GCM', iv, additionalData: new TextEncoder().encode(service) };
}

const TRIAL = 'trial';

/** Credentials by service name, encrypted with AES-GCM. */
export const secureStorage = {
  /** Browsers encrypt only for pages that came over HTTPS or from this machine. */
  canEncrypt: () => 'subtle' in crypto,

  /** Whether the browser keeps anything now: it may have no room, or the user forbids it. */
  async canKeep(): Promise<boolean> {
    try {
      await secureStorage.set(TRIAL, { username: '', password: '' });
      await secureStorage.delete(TRIAL);
      return true;
    } catch {
      return false;
    }
  },

  async set(service: string, { username, password }: Credential): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const secret = await crypto.subtle.encrypt(
      algorithm(service, iv),
      await keyGet(),
      new TextEncoder().encode(password),
    );
    await database.set(ENTRIES, service, { username, iv, secret } satisfies Entry);
  },

  async get(service: string): Promise<Credential | undefined> {
    const entry = await database.get<Entry>(ENTRIES, service);
    if (!entry) return undefined;
    const password = await crypto.subtle.decrypt(
      algorithm(service, entry.iv),
      await keyGet(),
      entry.secret,
    );
    return { username: entry.username, password: new TextDecoder().decode(password) };
  },

  delete(service: string): Promise<void> {
    return database.delete(ENTRIES, service);
  },
};
