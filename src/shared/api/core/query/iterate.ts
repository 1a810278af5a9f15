// Not used yet: for long lists that are searched from either end without a copy.
export function* iterate<Item>(list: readonly Item[]): Generator<Item> {
  yield* list;
}

export function* iterateReverse<Item>(list: readonly Item[]): Generator<Item> {
  for (let index = list.length - 1; index >= 0; index -= 1) yield list[index] as Item;
}
