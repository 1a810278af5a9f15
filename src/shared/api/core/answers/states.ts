// Each exchange has its own words for what has become of an order, a payment or a plan. Here they answer
// what the app asks: was it refused, does it wait, is it done, is it over. A word that fits none of these
// may mean anything, and nothing is concluded from it.
import type { HttpRequest } from '../http/httpRequest';

/** Whether something has ended in this state without being done. */
export function stateIsRefusal(state: unknown): boolean {
  return /^(cancel|declin|denied|error|expired|fail|refus|reject)/i.test(String(state));
}

/** Whether it has ended early. Of what can be done in parts, such as an order, the rest wasn't. */
export function stateIsStopped(state: unknown): boolean {
  return /^(cancel|expired)/i.test(String(state));
}

/** Whether it goes on. */
export function stateWaits(state: unknown): boolean {
  return /^(pending|processing|queued|waiting)/i.test(String(state));
}

export function stateIsDone(state: unknown): boolean {
  return /^(complete|done$|success)/i.test(String(state));
}

/** Whether it has left. What needs no time on its way is then done. */
export function stateIsSent(state: unknown): boolean {
  return /^sent$/i.test(String(state));
}

/** States that a request may ask for, with the words in which it does: what is stopped ends as "canceled". */
const WANTED = [
  [/^cancel/i, /^DELETE|cancel|\/stop(?=,)/i],
  [/^(declin|denied|refus|reject)/i, /declin|deny|refus|reject/i],
] as const;

/**
 * Whether a request names this state itself, in its method, its path or the status that it sends. Then it is
 * no refusal.
 */
export function stateIsAskedFor(state: unknown, { body, method, url }: HttpRequest): boolean {
  const request = [method, url.path, (body as { status?: unknown })?.status].join();
  return WANTED.some(([word, asked]) => word.test(String(state)) && asked.test(request));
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
