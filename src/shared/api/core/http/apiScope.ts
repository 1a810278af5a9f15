import { durationFromLiteral } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';

const apiScopeTag: unique symbol = Symbol('apiScope');

/** Abort scope of requests: they are cancelled when its signal aborts. */
export type ApiScope = {
  readonly __tag: typeof apiScopeTag;
  readonly signal: AbortSignal;
  readonly isRead?: true;
};

/** Belongs to a query: what it sends only reads, whatever its method. */
export type ApiReadScope = ApiScope & { readonly isRead: true };

export type ApiScopeController = {
  /** Aborts at once. */
  abort: () => void;
  /** Stops the timer: the scope will never abort by time. */
  done: () => void;
};

function apiScopeFromSignal(signal: AbortSignal): ApiScope {
  return { __tag: apiScopeTag, signal };
}

/** Cancels the request when the query that makes it is cancelled. */
export function apiScopeFromQuery(context: { signal: AbortSignal }): ApiReadScope {
  return { ...apiScopeFromSignal(context.signal), isRead: true };
}

export function apiScopeWithTimeout(
  duration: number = durationFromLiteral(1, TimeUnit.Minute),
): [scope: ApiScope, controller: ApiScopeController] {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(new Error('Request timed out')), duration);
  const done = () => clearTimeout(timer);
  const abort = () => {
    done();
    controller.abort();
  };

  return [apiScopeFromSignal(controller.signal), { abort, done }];
}

/** A scope that never aborts, for requests that must not be cancelled. */
export function apiScopeCompat(): ApiScope {
  return apiScopeFromSignal(new AbortController().signal);
}
