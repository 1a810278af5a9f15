/*
 * Describes the query that loads the messages, turns their dates into Date objects and sorts them.
 * The order matters beyond looks: the day labels are built by comparing neighbours in this list.
 */
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_ZERO } from '#/shared/time/duration';
import type { NotificationCenterMessage } from '../NotificationCenterMessage';

/**
 * The answer differs from the app's own type in the date alone, which arrives as a number of
 * seconds.
 */
type MessageAnswer = Omit<NotificationCenterMessage, 'date'> & { date: number };

/** What the exchange has written to the user, the newest first. */
export function notificationCenterMessagesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(notificationCenterMessagesQuery),
    queryFn: async (context): Promise<NotificationCenterMessage[]> => {
      const data = await httpReadRecords<MessageAnswer>(context, '/v2/notifications/messages', [
        'id',
        'date',
        'title',
      ]);
      // map returns a new array, so sorting in place does not touch the answer.
      return data
        .map((message) => ({ ...message, date: dateFromSeconds(message.date) }))
        .sort((a, b) => b.date.getTime() - a.date.getTime());
    },
    staleTime: DURATION_ZERO,
  });
}
