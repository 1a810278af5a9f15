// Each exchange has its own words for what has become of an order, a payment or a plan. Here they answer
// what the app asks: was it refused, does it wait, is it done, is it over. A word that fits none of these
// may mean anything, and nothing is concluded from it.

const REFUSED = /^(cancel|declin|denied|error|expired|fail|refus|reject)/i;
const STOPPED = /^(cancel|expired)/i;
const WAITS = /^(pending|processing|queued|waiting)/i;
const DONE = /^(complete|done$|success)/i;

/** Whether something has ended in this state without being done. */
export function stateIsRefusal(state: unknown): boolean {
  return REFUSED.test(String(state));
}

/** Whether it has ended early. Of what can be done in parts, such as an order, the rest wasn't. */
export function stateIsStopped(state: unknown): boolean {
  return STOPPED.test(String(state));
}

/** Whether it goes on. */
export function stateWaits(state: unknown): boolean {
  return WAITS.test(String(state));
}

export function stateIsDone(state: unknown): boolean {
  return DONE.test(String(state));
}

/** Whether it has left. What needs no time on its way is then done. */
export function stateIsSent(state: unknown): boolean {
  return /^sent$/i.test(String(state));
}

/** States that a request may ask for, with the words in which it does: what is stopped ends as "canceled". */
const WANTED = [
  { state: /^cancel/i, asked: /^DELETE|cancel|\/stop(?=,)/i },
  { state: /^(declin|denied|refus|reject)/i, asked: /declin|deny|refus|reject/i },
];

/** Whether a request names this state itself, in its method, its path or the status that it sends. */
export function stateIsAskedFor(state: unknown, ...request: unknown[]): boolean {
  const asked = request.join();
  return WANTED.some((each) => each.state.test(String(state)) && each.asked.test(asked));
}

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
