/*
 * Combines the store page's version with the platform's word on whether an update can be had. If
 * either request fails, the whole query fails and leaves no data, and
 * useAccountForceUpdateRequired then forces nothing.
 */
import { AppUpdateModule } from '#/platform/appUpdateModule';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envVersionGet, envVersionLessThan } from '#/shared/env/core/envVersion';
import type { StoreVersionInfo } from './PlayStoreProvider';

type AccountUpdateInfo = {
  /** The store has a newer version, and this installation can get it. */
  hasUpdate: boolean;
  storeVersionInfo: StoreVersionInfo;
};

async function updateInfoGet(): Promise<AccountUpdateInfo> {
  // Loaded on demand, so the page parser is fetched only when the query runs.
  const { PlayStoreProvider } = await import('./PlayStoreProvider');
  const storeVersionInfo = await PlayStoreProvider.getVersion();
  const isAvailable = await AppUpdateModule.isUpdateAvailable();
  // Both must hold: a store at 3.100.0 gives no update to 3.90.0 while the platform has none
  // available.
  const isNewer = envVersionLessThan(envVersionGet(), storeVersionInfo.version);
  return { hasUpdate: isNewer && isAvailable, storeVersionInfo };
}

export function accountUpdateInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountUpdateInfoQuery),
    queryFn: updateInfoGet,
    enabled: true,
  });
}
