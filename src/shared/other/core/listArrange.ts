/** The list in a wanted order. What the order names besides isn't added, and what it doesn't name stays, at the end. */
export function listArrange<Item>(list: readonly Item[], order: readonly Item[]): Item[] {
  const named = order.filter((item) => list.includes(item));
  return [...named, ...list.filter((item) => !order.includes(item))];
}
