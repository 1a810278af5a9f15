/** A new item, or a function that makes it from the old one. */
export type Replacement<Item> = Item | ((item: Item) => Item);

/**
 * One chain of edits of one list: the first change copies the list, later ones edit the copy.
 * Give every edit the list that the edit before returned.
 */
export type ListTransaction = { didUpdate: boolean };

export function listTransactionMake(): ListTransaction {
  return { didUpdate: false };
}

export function entryReplace<Item>(item: Item, replacement: Replacement<Item>): Item {
  return typeof replacement === 'function'
    ? (replacement as (item: Item) => Item)(item)
    : replacement;
}

function listCloneIfNeeded<Item>(list: Item[], transaction: ListTransaction): Item[] {
  if (transaction.didUpdate) return list;
  transaction.didUpdate = true;
  return [...list];
}

function listEntryReplaceIndex<Item>(
  list: Item[],
  index: number,
  replacement: Replacement<Item>,
  transaction: ListTransaction,
): Item[] {
  const copy = listCloneIfNeeded(list, transaction);
  copy[index] = entryReplace(copy[index] as Item, replacement);
  return copy;
}

/** Replaces the first match; without one the list stays the same object. */
export function listEntryReplace<Item>(
  list: Item[],
  predicate: (item: Item) => boolean,
  replacement: Replacement<Item>,
  transaction: ListTransaction,
): Item[] {
  const index = list.findIndex(predicate);
  return index < 0 ? list : listEntryReplaceIndex(list, index, replacement, transaction);
}

export function listEntryRemove<Item>(
  list: Item[],
  predicate: (item: Item) => boolean,
  transaction: ListTransaction,
): Item[] {
  const index = list.findIndex(predicate);
  if (index < 0) return list;
  const copy = listCloneIfNeeded(list, transaction);
  copy.splice(index, 1);
  return copy;
}

export function listEntryAdd<Item>(list: Item[], item: Item, transaction: ListTransaction): Item[] {
  const copy = listCloneIfNeeded(list, transaction);
  copy.unshift(item);
  return copy;
}
