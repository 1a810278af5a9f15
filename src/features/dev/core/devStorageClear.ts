import { queryPersistedCacheClear } from '#/shared/api/core/query/queryPersister';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { localizationCacheClear } from '#/shared/localization/core/localizationCache';
import { storage } from '#/shared/other/utils/storage/storage';

/** Forgets all that the app stored on the phone, except for the developer settings. */
export async function devStorageClear(): Promise<void> {
  storage.clearAll();
  // Saves the current settings again.
  devSettingsStore.setState({});
  await queryPersistedCacheClear();
  await localizationCacheClear();
}
