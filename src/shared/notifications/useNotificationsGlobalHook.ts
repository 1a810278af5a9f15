import { useEffect } from 'react';
import { notificationsInit } from './notificationsInit';
import { useNotificationsMarketingTopic } from './useNotificationsMarketingTopic';

export function useNotificationsGlobalHook(): void {
  useNotificationsMarketingTopic();
  useEffect(notificationsInit, []);
}
