export type SocketTradeRequest = {
  method: string;
  params: unknown[];
  /** Wait until the connection is authorised. */
  authRequired?: boolean;
};

export type SocketTradeRpcError = { code?: number; message?: string };

export type SocketTradeRequestFrame = { id: number; method: string; params: unknown[] };

export type SocketTradeResponse<Result = unknown> = {
  id: number;
  result?: Result;
  error?: SocketTradeRpcError | null;
};

export type SocketTradeUpdate<Params = unknown> = { method: string; params: Params };

export type SocketTradeFrame = SocketTradeResponse | SocketTradeUpdate;

export function jsonRpcMessageIsUpdate(frame: SocketTradeFrame): frame is SocketTradeUpdate {
  return 'method' in frame && typeof frame.method === 'string';
}

/** False for a missing answer too: a dropped request wasn't refused by the server. */
export function jsonRpcResponseIsError(frame: SocketTradeResponse | undefined): boolean {
  return frame?.error != null;
}
