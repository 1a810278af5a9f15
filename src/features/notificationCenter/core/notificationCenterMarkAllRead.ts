/*
 * Sets the read mark, either on given ids or on every unread message already loaded. Both ways go
 * through notificationCenterMark, which runs the mutation and hands a failure to the error report.
 * The mutation sends the request first and changes the loaded messages afterwards.
 */
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { notificationCenterMessagesQuery } from './api/notificationCenterMessagesQuery';

type Mark = { ids: string[]; isReaded: boolean };

/** Marks messages as read or unread. */
function notificationCenterMarkMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationCenterMarkMutation),
    mutationFn: async (mark: Mark) => {
      await httpPost('/v2/notifications/messages', mark, { acts: false });
      // A failed request never gets here, so the messages keep their old marks.
      queryUpdate(notificationCenterMessagesQuery(), (messages) =>
        messages.map((message) =>
          mark.ids.includes(message.id) ? { ...message, isReaded: mark.isReaded } : message,
        ),
      );
    },
    changes: [notificationCenterMessagesQuery],
  });
}

/** Marks every unread message; a refusal is told to the user, and the marks stay. */
export async function notificationCenterMarkAllRead(): Promise<void> {
  // With no messages loaded the list is empty, and no request follows.
  const messages = queryGet(notificationCenterMessagesQuery()) ?? [];
  const ids = messages.filter(({ isReaded }) => !isReaded).map(({ id }) => id);
  if (ids.length > 0) await notificationCenterMark(ids, true);
}

/**
 * A failed request does not reject the promise, so callers can drop it without a catch; they also
 * cannot tell from it whether the mark was set.
 */
export async function notificationCenterMark(ids: string[], isReaded: boolean): Promise<void> {
  try {
    await mutationExecute(notificationCenterMarkMutation(), { ids, isReaded });
  } catch (error) {
    actionErrorReport(error);
  }
}
