/** The list with one item moved to another place. */
export function listMove<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const moved = items.slice();
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved;
}
