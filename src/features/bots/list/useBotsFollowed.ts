import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { BotStatusGroup, botListQuery } from '../core/api/botList';
import { BOT_POLL_INTERVAL } from '../core/botConstants';

/** The user's bots of a status. Running ones are followed closely. */
export function useBotsFollowed(status: BotStatusGroup) {
  return useQueryInfinite(botListQuery({ status }), {
    ...(status !== BotStatusGroup.Stopped && { refetchInterval: BOT_POLL_INTERVAL }),
    staleTime: 0,
  });
}
