import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { permissionListen } from '#/platform/permissionListen';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { endAll } from '#/shared/other/core/endAll';
import { notificationsPermissionQuery } from './notificationsPermissionQuery';

/** Whether the app may post notifications: true, false, or no data yet. */
export function useNotificationsHasPermission() {
  // The user changes it when asked, or in the phone's settings, away from the app.
  useEffect(() => {
    const renew = () => void queryInvalidate(notificationsPermissionQuery());
    return endAll([appStateSubscribe(renew), permissionListen('notifications', renew)]);
  }, []);
  return useQuery(notificationsPermissionQuery());
}
