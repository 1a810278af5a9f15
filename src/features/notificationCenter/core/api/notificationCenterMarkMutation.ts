/*
 * Describes the request that sets or clears the read mark on a list of messages, and mirrors the
 * result in the loaded messages.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { notificationCenterMessagesQuery } from './notificationCenterMessagesQuery';

type Mark = { ids: string[]; isReaded: boolean };

/** Marks messages as read or unread. */
export function notificationCenterMarkMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationCenterMarkMutation),
    mutationFn: async (mark: Mark) => {
      await httpExecute({
        method: 'POST',
        url: { path: '/v2/notifications/messages' },
        body: mark,
      });
      // Runs only after the request has succeeded, so a failure leaves the list as it was.
      // Messages outside ids keep their object, and the marked ones are replaced by copies.
      queryUpdate(notificationCenterMessagesQuery(), (messages) =>
        messages.map((message) =>
          mark.ids.includes(message.id) ? { ...message, isReaded: mark.isReaded } : message,
        ),
      );
    },
  });
}
