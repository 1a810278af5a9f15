/*
 * Derives the topic from language and permission, and syncs it again whenever one of them changes.
 */
import { useEffect } from 'react';
import { pushReady } from '#/platform/push';
import { useUser } from '#/shared/api/core/session/useUser';
import { useTranslation } from '#/shared/localization/useTranslation';
import {
  notificationsMarketingTopic,
  notificationsMarketingTopicSync,
} from './notificationsMarketingTopicSync';
import { useNotificationsHasPermission } from './useNotificationsHasPermission';

/** Keeps the phone subscribed to the region's news in the user's language. */
export function useNotificationsMarketingTopic(): void {
  const { language: interfaceLanguage } = useTranslation();
  const { data: hasPermission } = useNotificationsHasPermission();
  const { data: user, isSuccess } = useUser();
  const language = user?.language ?? interfaceLanguage;

  useEffect(() => {
    // A refused permission (false) still goes to the sync; only an unknown one waits. Without
    // isSuccess, the interface's language would pick a topic before the user's own language is
    // known.
    if (hasPermission !== undefined && isSuccess && language) {
      const topic = notificationsMarketingTopic(language, hasPermission);
      void pushReady().then(() => notificationsMarketingTopicSync(topic));
    }
  }, [hasPermission, isSuccess, language]);
}
