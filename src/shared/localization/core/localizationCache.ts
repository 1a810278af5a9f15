import { documentsFolder } from '#/platform/documents';
import { storage } from '#/shared/other/utils/storage/storage';
import { LocalizationError } from './LocalizationError';
import type { TranslationSet } from './translations';

// Downloaded texts, one entry for each address: the body is a file, its validator (what the server
// called its version) and the time of its last check are in the key-value storage.

const documents = documentsFolder('localization');

type CacheResult<T> = { data?: T; error?: LocalizationError };

const etagKey = (address: string) => `etag/time-modified/${address}`;
export const etagTimeKey = (address: string) => `etag/time/${address}`;

// Not used yet: for texts that come in several files.
/** The key of an entry that was made of several files. */
export function mergedUrlKey(a: string, parts: string[], b: string): string {
  return `merge://${a}/${parts.join('+')}/${b}`;
}

export function getEtag(address: string): CacheResult<string> {
  return resultOf(() => storage.getString(etagKey(address)) || undefined);
}

export function getEtagTime(address: string): CacheResult<number> {
  return resultOf(() => storage.getNumber(etagTimeKey(address)));
}

export async function getEtagBody(address: string): Promise<CacheResult<TranslationSet>> {
  let text: string | undefined;
  try {
    text = await documents.read(encodeURIComponent(address));
  } catch (error) {
    return { error: LocalizationError.Unknown(error) };
  }
  try {
    return text === undefined ? {} : { data: JSON.parse(text) };
  } catch {
    return { error: LocalizationError.Storage() };
  }
}

/** Without a validator the next fetch is unconditional, which is right when the file is missing. */
export async function setEtagBody(
  validator: string,
  set: TranslationSet,
  address: string,
): Promise<void> {
  try {
    await documents.write(encodeURIComponent(address), JSON.stringify(set));
  } catch {
    storage.remove(etagKey(address));
    return;
  }
  etagMarkValid(validator, address);
}

export function etagMarkValid(validator: string, address: string): void {
  storage.set(etagKey(address), validator);
  storage.set(etagTimeKey(address), Date.now());
}

export function combinedEtag(...validators: (string | undefined)[]): string | undefined {
  return validators.filter(Boolean).join('|') || undefined;
}

/** Forgets every downloaded text. */
export function localizationCacheClear(): Promise<void> {
  return documents.clear();
}

function resultOf<T>(read: () => T | undefined): CacheResult<T> {
  try {
    return { data: read() };
  } catch (error) {
    return { error: LocalizationError.Unknown(error) };
  }
}
