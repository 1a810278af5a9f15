import type { Account } from '../accounts';
import { type Clock, SECOND } from '../clock';
import { FUNDING_PERIOD, type Markets } from '../markets';
import type { Scheduler } from '../scheduler';
import { closingTerms, type Position } from './Collateral';
import type { Trading } from './Trading';

/** What happens to positions by itself: funding, and the end of those that lost their cover. */
export class PositionKeeper {
  constructor(
    private readonly trading: Trading,
    private readonly markets: Markets,
    clock: Clock,
    scheduler: Scheduler,
  ) {
    scheduler.every(FUNDING_PERIOD * SECOND, () => this.fund(clock.seconds()));
  }

  /** Prices have moved: positions that lost their cover are closed. */
  beat(): void {
    for (const account of new Set(
      this.trading.collateral.list().map((position) => position.account),
    )) {
      this.trading.run(() => this.check(account));
    }
  }

  private fund(at: number): void {
    for (const position of this.trading.collateral.list()) {
      const { market } = position;
      if (market.kind !== 'spot' && position.openedAt < at * 1000) {
        const [deal] = this.markets.floor(market).history.latest(1, at * 1000);
        const price = deal?.price ?? this.trading.collateral.mark(market);
        this.trading.collateral.fund(position, this.markets.fundingRate(market, at - 1), price);
      }
    }
  }

  /** Closes positions, the largest first, until the rest is covered again. */
  check(account: Account): void {
    const isCovered = () => {
      const { equity, maintenance } = this.trading.collateral.state(account);
      return equity.gt(maintenance);
    };
    const positions = this.trading.collateral.list(account);
    if (positions.length === 0 || isCovered()) return;
    // What guards or reduces the positions that remain stays.
    for (const order of this.trading.orders(account)) {
      if (order.mode !== 'spot' && !order.reduceOnly) this.trading.end(order);
    }
    for (const position of positions.sort((a, b) => b.cost.cmp(a.cost))) {
      if (isCovered()) return;
      this.close(position);
    }
  }

  private close(position: Position): void {
    const order = this.trading.make({
      ...closingTerms(position),
      kind: 'market',
      amount: Math.abs(position.amount),
      isForced: true,
    });
    this.trading.start(order);
  }
}
