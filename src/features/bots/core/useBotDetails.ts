/*
 * Reads one bot, polls it until it has stopped, and finds out its kind when the caller doesn't
 * know it. A "not found" for the first guess switches the query to the other kind.
 */
import { useState } from 'react';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { botDetailsQuery } from './api/botDetails';
import { botIsStopped } from './bot';
import { BOT_POLL_INTERVAL } from './botConstants';

/** A bot, kept fresh while it is shown. Without a type, it is looked for among both kinds. */
export function useBotDetails({ id, type }: { id: string; type?: BotType }) {
  const [guess, setGuess] = useState<BotType>(BotType.SpotGrid);
  const { data, error, refetch } = useQuery(botDetailsQuery({ id, type: type ?? guess }), {
    // Gives false, so no polling, before the first data and once the bot has stopped.
    refetchInterval: ({ state }) =>
      state.data !== undefined && !botIsStopped(state.data) && BOT_POLL_INTERVAL,
    staleTime: 0,
  });
  const isMissing = apiErrorIsNotFound(error);
  // Setting state while rendering makes React render again at once. The check on `guess` allows
  // this a single time, so a bot missing from both kinds ends with `isMissing` true.
  if (isMissing && !type && guess === BotType.SpotGrid) setGuess(BotType.SpotDca);
  return { bot: data, isFailed: !data && error !== null, isMissing, refetch };
}
