import { LiteAppMode, liteStore, liteStoreActions } from '#/shared/appMode/liteStore';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import { envVersionLessThan } from '#/shared/env/core/envVersion';

/** The first version that offered a choice. */
const VERSION_WITH_LITE = '3.83.1';

/** Keeps earlier users who never chose a presentation mode in the pro one. */
export function liteNotifyAppUpdate({ versionPrevious }: AppUpdate): void {
  const { appMode, isMigrated } = liteStore.getState();
  if (!isMigrated && !appMode && envVersionLessThan(versionPrevious, VERSION_WITH_LITE)) {
    liteStoreActions().setAppMode(LiteAppMode.Pro);
  }
}
