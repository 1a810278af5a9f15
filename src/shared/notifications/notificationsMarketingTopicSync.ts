/*
 * Keeps the phone's marketing topic on the exchange in step with the wanted one. The store holds
 * the topic last confirmed; a sync compares it with the wanted topic, leaves the old one, joins
 * the new one and records each step as it succeeds. Failures end here and are captured, unless the
 * phone has no push service.
 */
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { envRegion } from '#/shared/env/utils/envRegion';
import { notificationsErrorIsTokenUnsupported } from './notificationsErrorIsTokenUnsupported';
import { notificationsStore, notificationsStoreActions } from './notificationsStore';
import { NOTIFICATIONS_TOPIC_SCOPE, notificationsTokenGet } from './notificationsToken';

/** The region's topic in the user's language, or none where news aren't wanted or offered. */
export function notificationsMarketingTopic(
  language: string,
  hasPermission: boolean,
): string | null {
  const { marketingTopic } = envRegion().notifications;
  return marketingTopic && hasPermission ? `${marketingTopic}_${language}` : null;
}

/** Browsers follow no topics by themselves: the exchange sees to it. */
function topicSet(token: string, topic: string, isSubscribed: boolean): Promise<unknown> {
  return httpPost('/v2/notifications/topics', { token, topic, isSubscribed }, { acts: false });
}

function notificationsMarketingTopicSyncMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationsMarketingTopicSyncMutation),
    mutationFn: async (topic: string | null) => {
      // Read inside the mutation, so a retry starts from what the attempt before it got done.
      const { marketingTopic: current } = notificationsStore.getState();
      if (current === null && topic === null) return;
      const token = await notificationsTokenGet();
      if (current !== null && current !== topic) {
        await topicSet(token, current, false);
        // Cleared before the new topic is joined: if joining fails, the retry finds null and
        // doesn't leave the old topic a second time.
        notificationsStoreActions().setMarketingTopic(null);
      }
      // A topic that is already stored is sent again, without being left first.
      if (topic !== null) {
        await topicSet(token, topic, true);
        notificationsStoreActions().setMarketingTopic(topic);
      }
    },
    changes: [],
    // The count starts at 0, so 0, 1 and 2 pass: at most four attempts. A refusal by the exchange
    // isn't tried again.
    retry: (count, error) => count < 3 && !apiErrorIsRefusal(error),
    scope: NOTIFICATIONS_TOPIC_SCOPE,
  });
}

/** Subscribes the phone to this topic and to no other. Never rejects. */
export async function notificationsMarketingTopicSync(topic: string | null): Promise<void> {
  try {
    await mutationExecute(notificationsMarketingTopicSyncMutation(), topic);
  } catch (error) {
    if (!notificationsErrorIsTokenUnsupported(error)) captureException(error);
  }
}
