import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { formErrorReport } from '#/shared/designSystem';
import { notificationCenterMarkMutation } from './api/notificationCenterMarkMutation';
import { notificationCenterMessagesQuery } from './api/notificationCenterMessagesQuery';

/** Marks every unread message; a refusal is told to the user, and the marks stay. */
export async function notificationCenterMarkAllRead(): Promise<void> {
  const messages = queryGet(notificationCenterMessagesQuery()) ?? [];
  const ids = messages.filter(({ isReaded }) => !isReaded).map(({ id }) => id);
  if (ids.length > 0) await notificationCenterMark(ids, true);
}

export async function notificationCenterMark(ids: string[], isReaded: boolean): Promise<void> {
  try {
    await mutationExecute(notificationCenterMarkMutation(), { ids, isReaded });
  } catch (error) {
    formErrorReport(error);
  }
}
