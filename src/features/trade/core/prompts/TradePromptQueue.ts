import type { TradeModalPriority } from './TradeModalPriority';

/** Presents a prompt after the more important ones, and only while no modal is shown. */
export type TradePromptAdd = (modal: () => Promise<unknown>, priority: TradeModalPriority) => void;

/** The prompts that were queued since the screen came to the front: none comes twice. */
export type TradePromptKeys = Set<string>;

/** Adds the key; true if it wasn't there. */
export function tradePromptKeyTake(keys: TradePromptKeys, key: string): boolean {
  const isNew = !keys.has(key);
  keys.add(key);
  return isNew;
}
