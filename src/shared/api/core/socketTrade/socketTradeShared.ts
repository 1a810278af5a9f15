/*
 * Builds the trade socket connections. The shared one starts without leave to authorize and
 * carries the two lines; others come straight from `socketTradeConnect`.
 */
import { envServer } from '#/shared/env/utils/envServer';
import { tradeLine, tradeOwnLine } from '../socket/SocketLine';
import { SocketTradeImpl, type SocketTradeOptions } from './SocketTradeImpl';
import { SocketTradeTransportWebSocket } from './SocketTradeTransportWebSocket';

let shared: SocketTradeImpl | undefined;

/** The app's one long-lived connection, opened when it is first needed. */
export function socketTradeShared(): SocketTradeImpl {
  shared ??= socketTradeConnect({
    isAuthorizeAllowed: false,
    lines: { all: tradeLine, own: tradeOwnLine },
  });
  return shared;
}

/**
 * Makes a new connection with each call, with a subscription set of its own, so that no two
 * connections mix their streams.
 */
export function socketTradeConnect(
  options: Pick<SocketTradeOptions, 'isAuthorizeAllowed' | 'lines'>,
): SocketTradeImpl {
  return new SocketTradeImpl(
    { ...options, didConnect: false, isCommitAllowed: true, subscriptions: new Set() },
    new SocketTradeTransportWebSocket(envServer().socketTrade),
  );
}
