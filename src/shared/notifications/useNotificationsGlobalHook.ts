/*
 * Runs the notification work that lasts as long as its component: it keeps the marketing topic in
 * step and stores the push token for the signed-in user.
 */
import { useEffect } from 'react';
import { pushReady } from '#/platform/push';
import { useUser } from '#/shared/api/core/session/useUser';
import { notificationsTokenStore } from './notificationsToken';
import { useNotificationsHasPermission } from './useNotificationsHasPermission';
import { useNotificationsMarketingTopic } from './useNotificationsMarketingTopic';

export function useNotificationsGlobalHook(): void {
  useNotificationsMarketingTopic();
  const { data: hasPermission } = useNotificationsHasPermission();
  const { data: user } = useUser();
  const userId = user?.externalId;

  useEffect(() => {
    // A permission that isn't known yet counts as no. A new user id runs this again, so a
    // following account stores the token, too.
    if (hasPermission && userId !== undefined) void pushReady().then(notificationsTokenStore);
  }, [hasPermission, userId]);
}
