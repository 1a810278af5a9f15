import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import type { ApiSession, ApiSessionChange } from '../session/apiSessionTypes';
import type { ApiScope } from './apiScope';
import type { HttpCondition } from './httpCondition';
import type { HttpRequest } from './httpRequest';

export type HttpConditionalResult<T> = { data: T; condition?: HttpCondition };

/** The operations that the API module gets from the app at start. */
export type ApiRuntime = {
  onHttpRequest: (request: HttpRequest, options: { scope: ApiScope }) => Promise<unknown>;
  /** Resolves with nothing when the service answers that nothing was modified. */
  onHttpConditionalRequest: (
    request: HttpRequest,
    options: { condition?: HttpCondition; scope: ApiScope },
  ) => Promise<HttpConditionalResult<unknown> | undefined>;
  /** The stored session changed: end the previous one, then start the new one. */
  onSessionChange: (change: ApiSessionChange) => void;
  /** The app was started with this session. */
  onSessionResume: (session: ApiSession) => void;
};

let current: ApiRuntime | undefined;

export function apiRuntime(): ApiRuntime {
  return current ?? captureUnreachable('Tried to use api module before initialization');
}

/** Only for `apiInit` and `apiDeinit`. */
export function apiRuntimeReplace(runtime: ApiRuntime | undefined): void {
  current = runtime;
}
