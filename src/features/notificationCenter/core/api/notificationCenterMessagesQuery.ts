import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_ZERO } from '#/shared/time/duration';
import type { NotificationCenterMessage } from '../NotificationCenterMessage';

type MessageAnswer = Omit<NotificationCenterMessage, 'date'> & { date: number };

/** What the exchange has written to the user, the newest first. */
export function notificationCenterMessagesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(notificationCenterMessagesQuery),
    queryFn: async (context): Promise<NotificationCenterMessage[]> => {
      const { data } = await httpExecute<{ data: MessageAnswer[] }>(
        { method: 'GET', url: { path: '/v2/notifications/messages' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data
        .map((message) => ({ ...message, date: dateFromSeconds(message.date) }))
        .sort((a, b) => b.date.getTime() - a.date.getTime());
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
    staleTime: DURATION_ZERO,
  });
}
