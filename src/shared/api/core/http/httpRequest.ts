import type { ApiScope } from './apiScope';

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** The services that a request can address; `internal` is the exchange's API. */
export type HttpOrigin =
  'internal' | 'auth' | 'web' | 'fiatService' | 'cryptoCard' | '__experimentalDiscovery';

type HttpSearchParam = string | number | boolean;

/** Query parameters by name. An unset value leaves its entry out. */
export type HttpSearchParams = Readonly<
  Record<string, HttpSearchParam | readonly HttpSearchParam[] | null | undefined>
>;

export type HttpUrl = {
  origin?: HttpOrigin;
  /** Path below the origin's base address; it may carry its own query string. */
  path: string;
  searchParams?: HttpSearchParams;
};

export type HttpRequest = {
  method: HttpMethod;
  /**
   * Whether the user would have to know if it got through. Says `false` where it only asks, prepares or
   * notes something: then a lost answer leaves no doubt, and the user may simply try again.
   */
  acts?: false;
  /**
   * Whether it may still wait once it is answered. Says `false` where the user is told that it is done: an
   * answer such as "pending" then leaves a doubt.
   */
  mayWait?: false;
  /** An answer in a state such as "canceled" is a refusal, unless this knows it for none, and says why. */
  isDone?: (answer: Readonly<Record<string, unknown>>) => boolean;
  /**
   * Of an action that the user may send again until it is answered: the exchange then answers with what the
   * first one did. Any other gets a key of its own.
   */
  key?: string;
  /**
   * What becomes of the session. One that may be another account's afterwards waits until all that was sent
   * is answered; its end waits for nothing.
   */
  session?: 'ends' | 'opens';
  url: HttpUrl;
  /** Sent as JSON; a `FormData`, for files, in parts. */
  body?: object;
  headers?: Readonly<Record<string, string>>;
};

/** One that changes nothing by its method. */
export type HttpReading = HttpRequest & { method: 'GET' };

/** For helpers that send a request of their own. */
export type HttpActing = Pick<HttpRequest, 'acts' | 'isDone' | 'key' | 'mayWait' | 'session'>;

/** Whether it changes nothing: a GET never does, nor does whatever a query sends. */
export function httpRequestReads({ method }: HttpRequest, scope: ApiScope): boolean {
  return method === 'GET' || scope.isRead === true;
}
