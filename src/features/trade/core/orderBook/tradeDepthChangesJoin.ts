import type { TradeDepthBook, TradeDepthLevel } from './TradeDepthBook';

/** Successive changes as one: the last word on each price counts. */
export function tradeDepthChangesJoin(changes: TradeDepthBook[]): TradeDepthBook {
  if (changes.length === 1) return changes[0]!;
  return {
    asks: sideJoin(changes.map(({ asks }) => asks)),
    bids: sideJoin(changes.map(({ bids }) => bids))?.reverse(),
  };
}

/** The rising prices of one side; nothing when no change touches it. */
function sideJoin(changes: (TradeDepthLevel[] | undefined)[]): TradeDepthLevel[] | undefined {
  const levels = new Map<string, TradeDepthLevel>();
  for (const level of changes.flatMap((side) => side ?? [])) levels.set(level[0], level);
  return levels.size > 0
    ? [...levels.values()].sort(([one], [other]) => Number(one) - Number(other))
    : undefined;
}
