import type { SocketTradeRpcError } from '../socket/socketTradeFrame';

const RPC_RATE_LIMITED = 9;

/** The one error of trade-socket requests: dropped on the way, or refused by the server. */
export class SocketTradeError extends Error {
  override readonly name = 'SocketTradeError';
  /** What the server answered; absent when the request was dropped. */
  readonly rpcError: SocketTradeRpcError | undefined;
  /** The connection went with the answer; another one follows. */
  isLost = false;

  private constructor(message: string, rpcError?: SocketTradeRpcError) {
    super(message);
    this.rpcError = rpcError;
  }

  static failed(): SocketTradeError {
    return new SocketTradeError('Trade socket request failed');
  }

  static lost(): SocketTradeError {
    return Object.assign(SocketTradeError.failed(), { isLost: true });
  }

  static fromRpc(error: SocketTradeRpcError): SocketTradeError {
    return new SocketTradeError(error.message || 'Trade socket request refused', error);
  }
}

function isSocketRpcError(
  error: unknown,
): error is SocketTradeError & { rpcError: SocketTradeRpcError } {
  return error instanceof SocketTradeError && error.rpcError !== undefined;
}

export function socketRpcErrorIsRateLimited(error: unknown): boolean {
  return isSocketRpcError(error) && error.rpcError.code === RPC_RATE_LIMITED;
}
