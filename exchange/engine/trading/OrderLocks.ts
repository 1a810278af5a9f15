import { Decimal } from '../decimal';
import type { Ledger } from '../ledger';
import { unitsDecimal } from '../market/units';
import type { Markets } from '../markets';
import type { Collateral } from './Collateral';
import { feesOf } from './fees';
import { Lock } from './Lock';
import { type Order, type OrderDraft, traderOf } from './Order';

type Taking = Pick<OrderDraft, 'account' | 'isBuy' | 'market' | 'owner'>;

/** What spot orders set aside before they trade. */
export class OrderLocks {
  constructor(
    private readonly ledger: Ledger,
    private readonly markets: Markets,
    private readonly collateral: Collateral,
  ) {}

  /** What a spot order may cost at most, in the currency that it pays with. */
  need(order: Order): Decimal | null {
    const { market, mode, isBuy, left, owner } = order;
    if (mode !== 'spot') return null;
    if (!isBuy) return unitsDecimal(left, market.stockPrecision);
    const cost = this.cost(order);
    if (owner) return cost.plus(cost.times(feesOf(market).takerFee));
    return this.moved(order, { filledMoney: order.filledMoney.plus(cost) }).money;
  }

  /** What a spot order moves when so much of it is filled. */
  moved(order: Order, filled: Partial<Pick<Order, 'fee' | 'filled' | 'filledMoney'>>) {
    const before = this.settled(order);
    const after = this.settled({ ...order, ...filled });
    return { money: after.money.minus(before.money), stock: after.stock.minus(before.stock) };
  }

  /**
   * What a spot order's deals have taken and brought so far. A price times an amount, or a fee, can
   * have more decimals than the currency: what a deal leaves over is settled with the next one.
   */
  settled({ fee, filled, filledMoney, isBuy, market, owner }: Order) {
    const stock = unitsDecimal(filled, market.stockPrecision);
    if (owner) return { stock, money: isBuy ? filledMoney.plus(fee) : filledMoney.minus(fee) };
    const decimals = this.markets.precision(market.money);
    return isBuy
      ? {
          stock: stock.minus(fee).toDecimalPlaces(this.markets.precision(market.stock)),
          money: filledMoney.toDecimalPlaces(decimals, Decimal.ROUND_UP),
        }
      : { stock, money: filledMoney.minus(fee).toDecimalPlaces(decimals) };
  }

  private cost(order: Order): Decimal {
    const { market, left, budget } = order;
    if (budget) return budget.minus(order.filledMoney);
    return order.price
      ? this.collateral.money(market, order.price, left)
      : this.estimate(order, left).money;
  }

  make(order: Order, amount = this.need(order)): Lock | null {
    const { account, id, market, isBuy, owner } = order;
    const ticker = isBuy ? market.money : market.stock;
    const record = { kind: 'order', id };
    return (
      amount && new Lock(this.ledger, account, owner?.wallet ?? 'spot', ticker, amount, record)
    );
  }

  /** What an amount, or a sum of money, would trade for now. */
  estimate(taking: Taking, amount: number, budget?: Decimal) {
    const { isBuy, market } = taking;
    const trader = traderOf(taking);
    const side = this.markets.floor(market).quoted().side(!isBuy);
    let steps = 0;
    let money = new Decimal(0);
    for (const price of side.levels()) {
      const unit = this.collateral.money(market, price, 1);
      const wanted = budget ? budget.minus(money).div(unit).floor().toNumber() : amount - steps;
      if (wanted <= 0) break;
      const taken = Math.min(wanted, side.amount(price, trader));
      steps += taken;
      money = money.plus(unit.times(taken));
    }
    return { steps, money, best: side.first(trader)?.price ?? 0 };
  }
}
