/*
 * Folds reports of the network into a record and tells which connections a change has made stale.
 * The caller keeps the returned `network` and passes it in with the next report. Nothing is stale
 * until a report says online.
 */
import type { NetworkConnection } from '#/platform/networkConnection';

export type SocketTradeNetwork = NetworkConnection & {
  /** The connection type of the last online state. */
  onlineType: string | undefined;
  offlineSince: number | undefined;
};

/** `reconnectBefore`: a connection opened before this time is stale. */
export function socketTradeNetworkChange(
  previous: SocketTradeNetwork | undefined,
  state: NetworkConnection,
  now: number,
): { network: SocketTradeNetwork; reconnectBefore: number | undefined } {
  // Null means undetermined, not offline: with both flags null a state is neither, and the earlier
  // `onlineType` and `offlineSince` carry over.
  const isOffline = state.isConnected === false || state.isInternetReachable === false;
  const isOnline = !isOffline && state.isConnected === true;
  const offlineSince = previous?.offlineSince;
  const network: SocketTradeNetwork = {
    isConnected: state.isConnected,
    isInternetReachable: state.isInternetReachable,
    type: state.type,
    onlineType: isOnline ? state.type : previous?.onlineType,
    offlineSince: isOnline ? undefined : isOffline ? (offlineSince ?? now) : offlineSince,
  };
  return { network, reconnectBefore: isOnline ? staleBefore(previous, state, now) : undefined };
}

function staleBefore(
  previous: SocketTradeNetwork | undefined,
  state: NetworkConnection,
  now: number,
): number | undefined {
  // An outage goes first: whatever was opened after it began stays valid, even if the type differs
  // too.
  if (previous?.offlineSince !== undefined) return previous.offlineSince;
  const hasMoved = previous?.onlineType !== undefined && previous.onlineType !== state.type;
  return hasMoved ? now : undefined;
}
