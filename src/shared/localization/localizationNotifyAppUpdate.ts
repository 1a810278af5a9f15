import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { storage } from '#/shared/other/utils/storage/storage';

/** Versions before this one kept whole translations in the key-value storage. */
const VERSION_FILES = '3.85.0';
const OLD_PREFIX = 'etag/body/';

export function localizationNotifyAppUpdate(update: { versionPrevious: string }): void {
  if (!envVersionLessThan(update.versionPrevious, VERSION_FILES)) return;
  const old = storage.getAllKeys().filter((key) => key.startsWith(OLD_PREFIX));
  for (const key of old) storage.remove(key);
  if (old.length > 0) storage.trim();
}
