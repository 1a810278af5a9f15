import { type ApiScope, apiScopeCompat } from '../http/apiScope';
import type { SocketTradeRequest } from '../socket/socketTradeFrame';
import type { SocketTradeImpl } from './SocketTradeImpl';
import { socketTradeShared } from './socketTradeShared';

type Options = {
  scope?: ApiScope;
  /** A connection of `socketTradeMake`; the shared one without it. */
  socket?: SocketTradeImpl;
};

/**
 * Sends one request and resolves with its result; rejects with a `SocketTradeError`. It waits for a
 * connection, and for its authorisation if need be, as long as the scope lets it.
 */
export function socketTradeExecute<Result = unknown>(
  request: SocketTradeRequest,
  { scope = apiScopeCompat(), socket = socketTradeShared() }: Options = {},
): Promise<Result> {
  return socket.execute<Result>(request, { scope });
}
