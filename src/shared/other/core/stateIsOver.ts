/**
 * Whether a record has ended, such as a plan or a bot. Of a state that the app doesn't know the moment of
 * its end tells; without one it may go on, and each of its buttons stays: the exchange refuses what can't be.
 */
export function stateIsOver<State extends string>(
  isOver: Record<State, boolean>,
  state: State | null | undefined,
  endedAt?: number | string | null,
): boolean {
  return (state && isOver[state]) ?? Boolean(endedAt);
}
