/*
 * Caches whether the app may notify. The answer doesn't go stale with age, so a change shows only
 * once the query is invalidated, as useNotificationsHasPermission does.
 */
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY, DURATION_ZERO } from '#/shared/time/duration';
import { notificationsPermissionIsAuthorized } from './notificationsPermission';

export function notificationsPermissionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(notificationsPermissionQuery),
    queryFn: notificationsPermissionIsAuthorized,
    enabled: true,
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_ZERO,
  });
}
