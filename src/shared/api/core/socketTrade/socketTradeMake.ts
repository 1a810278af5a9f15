import { SocketTradeAuthorizationState, type SocketTradeImpl } from './SocketTradeImpl';
import { socketTradeConnect, socketTradeShared } from './socketTradeShared';

/** A connection of its own for a burst of reads; end it with `socketTradeDestroy`. */
export function socketTradeMake(): SocketTradeImpl {
  const { authorizationState } = socketTradeShared();
  return socketTradeConnect({
    isAuthorizeAllowed: authorizationState !== SocketTradeAuthorizationState.NotAllowed,
  });
}

export function socketTradeDestroy(socket: SocketTradeImpl): void {
  socket.destroy();
}
