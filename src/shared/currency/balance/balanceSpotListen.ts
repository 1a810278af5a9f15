import { startReadsDrop } from '#/platform/startRead';
import { SocketTradeCountedSubscription } from '#/shared/api/core/socketTrade/SocketTradeCountedSubscription';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { BalanceSpotChanges } from './balanceSpot';

const balanceSpotSub = new SocketTradeCountedSubscription<[changes: BalanceSpotChanges]>('asset');

type Listener = {
  onMessage: (changes: BalanceSpotChanges) => void;
  onCommit: () => void;
  /** A snapshot that was asked for earlier may have missed changes. */
  onGap: () => void;
};

/** Follows the spot balance. Its stream tells changes only, so none is told of before it began. */
export function balanceSpotListen({ onMessage, onCommit, onGap }: Listener): () => void {
  let isStreaming = false;
  const unsubscribe = socketTradeSubscribe(balanceSpotSub, {
    params: {},
    onMessage: ([changes]) => onMessage(changes),
    onCommit,
    onConnect: ({ isFirst }) => {
      isStreaming = false;
      if (!isFirst) onGap();
    },
    onResult: () => {
      if (!isStreaming && balanceSpotSub.isStreaming) {
        isStreaming = true;
        onGap();
      }
    },
  });
  isStreaming = balanceSpotSub.isStreaming;
  // Nothing would tell of a gap after a read that was sent before the stream began.
  if (isStreaming) startReadsDrop();
  return unsubscribe;
}
