import { useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSessionIsSame } from '#/shared/api/core/session/apiSession';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { useApiSession } from '#/shared/api/core/session/SessionProvider';
import { featureCacheUpdate } from './featureCacheUpdate';

/** Keeps the feature statuses those of the newest settings of the current session. */
export function useFeaturesGlobalHook(isLite: boolean): void {
  const { data: settings } = useQuery(apiSettingsQuery());
  const session = useApiSession();

  useEffect(() => {
    // While the session changes, the settings may still be another account's.
    if (settings && apiSessionIsSame(session, settings.user)) {
      featureCacheUpdate(settings.permissions, isLite);
    }
  }, [settings, session, isLite]);
}
