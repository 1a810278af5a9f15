import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { notificationsPermissionQuery } from './notificationsPermissionQuery';

/** Whether the app may post notifications: true, false, or no data yet. */
export function useNotificationsHasPermission() {
  // The user changes it in the phone's settings, away from the app.
  useEffect(
    () => appStateSubscribe(() => void queryInvalidate(notificationsPermissionQuery())),
    [],
  );
  return useQuery(notificationsPermissionQuery());
}
