import { appStateSubscribe } from '#/platform/appState';
import { networkConnectionListen } from '#/platform/networkConnection';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { queryFailedRefetch } from '../query/queryClient';
import {
  socketBackCommitAllow,
  socketBackCommitForbid,
  socketBackConnectionRenew,
} from '../socketEvent/socketBack';
import { socketTradeConnectionListen } from '../socketTrade/socketTradeConnectionListen';
import {
  type SocketTradeNetwork,
  socketTradeNetworkChange,
} from '../socketTrade/socketTradeNetworkChange';
import { socketTradeShared } from '../socketTrade/socketTradeShared';
import { SocketLine } from './SocketLine';

/**
 * Holds the sockets' updates back while nobody sees the app, and replaces connections that a change
 * of network or the phone's sleep left dead. When the exchange is back, what failed is asked for
 * again. Returns what ends it.
 */
export function socketsWatch(): () => void {
  let closeTimeout: ReturnType<typeof setTimeout> | undefined;
  let network: SocketTradeNetwork | undefined;
  let pausedAt = Date.now();

  const pause = () => {
    pausedAt = Date.now();
    socketTradeShared().commitForbid();
    socketBackCommitForbid();
    // What the busy market streams push is kept until a commit, so it must not pile up for hours.
    clearTimeout(closeTimeout);
    closeTimeout = setTimeout(
      () => socketTradeShared().disconnect({ keepRequestQueue: true }),
      DURATION_MINUTE,
    );
  };
  const resume = () => {
    clearTimeout(closeTimeout);
    for (const line of SocketLine.all) line.resume();
    // A phone that slept ran no timers, and networks drop silent connections without a word: prices
    // and balances would stand still.
    if (Date.now() - pausedAt >= DURATION_MINUTE) {
      socketTradeShared().disconnect({ keepRequestQueue: true });
      socketBackConnectionRenew();
    }
    socketTradeShared().commitAllow();
    socketBackCommitAllow();
  };
  const appStateUnsubscribe = appStateSubscribe((status) =>
    status === 'active' ? resume() : pause(),
  );

  const networkUnlisten = networkConnectionListen((connection) => {
    const change = socketTradeNetworkChange(network, connection, performance.now());
    network = change.network;
    if (change.reconnectBefore !== undefined) {
      socketTradeShared().reconnectStale(change.reconnectBefore);
      socketBackConnectionRenew();
    }
  });

  const connectionUnlisten = socketTradeConnectionListen((isOpen) => {
    if (isOpen) void queryFailedRefetch();
  });

  return () => {
    connectionUnlisten();
    clearTimeout(closeTimeout);
    appStateUnsubscribe();
    networkUnlisten();
  };
}
