import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import type {
  SocketTradeRequest,
  SocketTradeUpdate,
} from '#/shared/api/core/socket/socketTradeFrame';
import { SocketTradeCountedSubscription } from '#/shared/api/core/socketTrade/SocketTradeCountedSubscription';
import type { BalanceCollateralRecord } from './balanceCollateral';

/**
 * Every message is the whole state, and the next one comes only with a change: who joins a running
 * stream starts from the last one.
 */
class BalanceCollateralSubscription extends SocketTradeCountedSubscription<
  BalanceCollateralRecord[]
> {
  last: BalanceCollateralRecord[] | undefined;

  override requestMake(): SocketTradeRequest[] | undefined {
    const requests = super.requestMake();
    if (requests) this.last = undefined;
    return requests;
  }

  override onMessage(frame: SocketTradeUpdate<BalanceCollateralRecord[]>): void {
    this.last = this.isSubscribed ? frame.params : undefined;
    super.onMessage(frame);
  }

  override onDisconnect(): void {
    super.onDisconnect();
    this.last = undefined;
  }
}

export const balanceCollateralSub = new BalanceCollateralSubscription('margin_asset');

// What nobody is sure of any more is sent anew, as after a lost connection.
tradeOwnLine.listen((isHeard) => {
  if (!isHeard) balanceCollateralSub.onDisconnect();
});
