/*
 * Tells users what became of their orders: filled after waiting, cancelled in favour of a newer
 * one, or triggered but short of offers. Each seed listens to one signal of the trading engine,
 * turns whole units into decimals and sends a notice in three languages. The title and link
 * helpers are also used by the other notices, so markets look the same in all of them.
 */
import type { Exchange } from '../../engine/Exchange';
import { unitsDecimal } from '../../engine/market/units';
import type { Market } from '../../engine/markets';
import { Notices } from '../../engine/notices';
import { isStop } from '../../engine/trading/Order';

export function marketTitle({ kind, money, stock }: Market): string {
  return kind === 'spot' ? `${stock}/${money}` : `${stock}-PERP`;
}

/**
 * An undefined mode falls back to the market's kind, which is why callers pass a mode just for
 * margin.
 */
export function marketLink({ kind, name }: Market, mode: string = kind): string {
  return `korvex://trade?market=${name}&mode=${mode}`;
}

/** Whoever placed an order that had to wait is told when it is filled. */
export function filledOrderNoticesSeed({ product, trading }: Exchange): void {
  trading.changed.listen(({ order, type }) => {
    // Orders that ended with something left, such as cancelled ones, aren't told as filled.
    if (type !== 'finish' || order.filled === 0 || order.left > 0) return;
    const last = trading.executions.findLast((execution) => execution.order === order);
    // A stop order has waited by its nature. Any other has waited if its last deal was made as the
    // maker; one that was filled at once as the taker stays silent.
    if (!isStop(order) && !last?.isMaker) return;
    const { account, filled, filledMoney, isBuy, market, mode } = order;
    const amount = unitsDecimal(filled, market.stockPrecision);
    // Of several deals: with fewer decimals, the amount times it wouldn't be what was paid.
    const price = filledMoney
      .div(amount)
      .toDecimalPlaces(market.moneyPrecision + 2)
      .toFixed();
    const title = marketTitle(market);
    const what = `${amount.toFixed()} ${market.stock}`;
    const cost = `${price} ${market.money}`;
    product(Notices).send(account, {
      kind: 'order_filled',
      title: {
        en: `Order filled on ${title}`,
        uk: `Ордер ${title} виконано`,
        zh: `${title} 订单已成交`,
      },
      text: {
        en: `You ${isBuy ? 'bought' : 'sold'} ${what} at ${cost}.`,
        uk: `${isBuy ? 'Куплено' : 'Продано'} ${what} за ціною ${cost}.`,
        zh: `您以 ${cost} ${isBuy ? '买入' : '卖出'} ${what}。`,
      },
      route: marketLink(market, mode === 'margin' ? mode : undefined),
    });
  });
}

/** An order that made way for a newer one of the same user is gone without their asking. */
export function overtakenOrderNoticesSeed({ product, trading }: Exchange): void {
  trading.overtaken.listen(({ account, isBuy, left, market, mode, price }) => {
    const title = marketTitle(market);
    // Just the part that was still open; what had been filled before isn't mentioned.
    const what = `${unitsDecimal(left, market.stockPrecision).toFixed()} ${market.stock}`;
    const at = `${unitsDecimal(price, market.moneyPrecision).toFixed()} ${market.money}`;
    product(Notices).send(account, {
      kind: 'order_cancelled',
      title: {
        en: `Order cancelled on ${title}`,
        uk: `Ордер ${title} скасовано`,
        zh: `${title} 订单已取消`,
      },
      text: {
        en: `Your order to ${isBuy ? 'buy' : 'sell'} ${what} at ${at} would have traded with your newer one.`,
        uk: `Ордер на ${isBuy ? 'купівлю' : 'продаж'} ${what} за ціною ${at} зустрівся б із вашим новішим ордером.`,
        zh: `您以 ${at} ${isBuy ? '买入' : '卖出'} ${what} 的订单会与您较新的订单成交。`,
      },
      route: marketLink(market, mode === 'margin' ? mode : undefined),
    });
  });
}

/** A stop order that has gone off and still waits for somebody to trade with is told of once. */
export function starvedOrderNoticesSeed({ product, trading }: Exchange): void {
  trading.starved.listen((order) => {
    const { account, budget, filledMoney, isBuy, left, market, mode } = order;
    const title = marketTitle(market);
    // An order with a budget is measured in money: of 100 with 40 spent, 60 are left. Without one,
    // the rest is an amount of stock.
    const rest = budget
      ? `${budget.minus(filledMoney).toFixed()} ${market.money}`
      : `${unitsDecimal(left, market.stockPrecision).toFixed()} ${market.stock}`;
    // The verb has to fit the unit of the rest, so a budget is spent, whatever the side, and stock
    // is bought or sold.
    const [en, uk, zh] = budget
      ? ['spend', 'витратити', '花费']
      : isBuy
        ? ['buy', 'купити', '买入']
        : ['sell', 'продати', '卖出'];
    product(Notices).send(account, {
      kind: 'order_filled',
      title: {
        en: `Too few offers for your order on ${title}`,
        uk: `Для ордера ${title} замало пропозицій`,
        zh: `${title} 订单的对手盘不足`,
      },
      text: {
        en: `It has gone off, with ${rest} left to ${en}. It goes on as soon as there are new offers.`,
        uk: `Він спрацював, але ще лишилося ${uk} ${rest}. Він продовжиться, щойно з’являться нові пропозиції.`,
        zh: `订单已触发，还有 ${rest} 待${zh}。一有新的对手盘就会继续成交。`,
      },
      route: marketLink(market, mode === 'margin' ? mode : undefined),
    });
  });
}
