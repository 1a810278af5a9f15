import { useState } from 'react';
import { historyListReread } from '#/shared/api/core/query/historyPaging';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { BotStatusGroup, botListQuery } from '../core/api/botList';
import type { BotListItem } from '../core/bot';
import { BOT_POLL_INTERVAL } from '../core/botConstants';

/** The polls of a long list read only the bots that are in sight, and whether others have come. */
function botsInViewMake() {
  let ids = new Set<string>();
  return {
    has: ({ id }: BotListItem) => ids.has(id),
    onChange: ({ viewableItems }: { viewableItems: { item: BotListItem }[] }) => {
      ids = new Set(viewableItems.map(({ item }) => item.id));
    },
  };
}

/** The user's bots of a status, and what their list tells of those in view. Running ones are followed. */
export function useBotsFollowed(status: BotStatusGroup) {
  const [view] = useState(botsInViewMake);
  const list = useQueryInfinite(
    historyListReread(botListQuery({ status }), ({ id }) => id, view.has, 1),
    { refetchInterval: status !== BotStatusGroup.Stopped && BOT_POLL_INTERVAL, staleTime: 0 },
  );
  return { list, onViewableItemsChanged: view.onChange };
}
