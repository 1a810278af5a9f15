import {
  listEntryAdd,
  listEntryRemove,
  listEntryReplace,
  listTransactionMake,
  type Replacement,
} from './listEntry';

/** Single edits of a cached list; where nothing matches, the result is the list itself. */
export function arrayEntryReplace<Item>(
  list: Item[],
  predicate: (item: Item) => boolean,
  replacement: Replacement<Item>,
): Item[] {
  return listEntryReplace(list, predicate, replacement, listTransactionMake());
}

export function arrayEntryRemove<Item>(list: Item[], predicate: (item: Item) => boolean): Item[] {
  return listEntryRemove(list, predicate, listTransactionMake());
}

export function arrayEntryAdd<Item>(list: Item[], item: Item): Item[] {
  return listEntryAdd(list, item, listTransactionMake());
}

// Not used yet: for listeners that act only when a batch has changed their list.
export function arrayDidUpdate<Item>(previous: Item[], next: Item[]): boolean {
  return previous !== next;
}
