import { randomUUID } from 'node:crypto';
import type { BotEvent } from '#/features/bots/core/api/botHistory';
import type { BotReinvest, BotReportedStatus, BotStopReason } from '#/features/bots/core/bot';
import {
  BotCreationType,
  BotStatus,
  type BotType,
  BotWithdrawMode,
} from '#/shared/api/core/enums/botEnums';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { ExchangeError, fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import type { Phrase } from '../../engine/languages';
import { unitsDecimal, unitsFloor } from '../../engine/market/units';
import { Notices } from '../../engine/notices';
import { rightRequire } from '../../engine/rights';
import { BotDesk } from './BotDesk';
import { type Body, decimalRead, isBlank, type Venue, ZERO } from './terms';

/** What a bot had from a moment on; with a price it gives the profit at any later one. */
export type Standing = {
  at: number;
  price: number;
  money: Decimal;
  stock: number;
  invested: Decimal;
  paidOut: Decimal;
};

const STOP_TEXTS: Record<BotStopReason, Phrase> = {
  cycles_completed: {
    en: 'The bot finished its last cycle and stopped',
    uk: 'Бот завершив останній цикл і зупинився',
    zh: '机器人完成最后一轮后已停止',
  },
  delisted: {
    en: 'The market closed and the bot stopped',
    uk: 'Ринок закрився, і бот зупинився',
    zh: '交易对已下架，机器人已停止',
  },
  manually_stopped: {
    en: 'You stopped the bot',
    uk: 'Ви зупинили бота',
    zh: '您停止了机器人',
  },
  stop_loss: {
    en: 'The price fell to the stop loss and the bot stopped',
    uk: 'Ціна впала до стоп-лосу, і бот зупинився',
    zh: '价格跌至止损价，机器人已停止',
  },
  take_profit: {
    en: 'The price rose to the take profit and the bot stopped',
    uk: 'Ціна зросла до тейк-профіту, і бот зупинився',
    zh: '价格涨至止盈价，机器人已停止',
  },
};

export const SETTINGS_CHANGED: Phrase = {
  en: 'Settings changed',
  uk: 'Налаштування змінено',
  zh: '设置已更改',
};

type Noted = Pick<BotEvent, 'id' | 'type'> & { at: number; text: Phrase };

/** What both kinds share: money in and out, the start and the stop, and what is kept for history. */
export abstract class Bot {
  abstract readonly type: BotType;
  readonly kind = 'bot';
  readonly id = randomUUID();
  readonly createdAt: number;
  readonly desk: BotDesk;
  creationType: BotCreationType = BotCreationType.Manual;
  status: BotReportedStatus = BotStatus.Pending;
  reinvest: BotReinvest | null = null;
  /** Why it can't go on, while its status is "error". */
  trouble: Phrase | null = null;
  stopped: { at: number; reason: BotStopReason } | null = null;
  invested = ZERO;
  /** What has gone back to the main balance, in money at the price of its time. */
  paidOut = ZERO;
  cycles = 0;
  /** The parts of the desk's money and stock that the strategy doesn't trade with. */
  readonly spare = { money: ZERO, stock: 0 };
  /** Both have the oldest first. */
  readonly events: Noted[] = [];
  readonly standings: Standing[] = [];

  constructor(
    protected readonly exchange: Exchange,
    readonly account: Account,
    readonly venue: Venue,
  ) {
    this.createdAt = exchange.clock.now();
    this.desk = new BotDesk(exchange, account, venue, {
      dealt: (price) => this.standingNote(price),
      failed: (error) => this.halt(error),
    });
  }

  /** Places the first orders. */
  protected abstract begin(): void;

  /** The guard that a price has reached before the bot could start there. */
  protected guardPassed(_price: number): BotStopReason | null {
    return null;
  }

  /** Takes the investment and begins, at once or when the market has come to the start price. */
  open(investment: Decimal, startPrice: number | null): void {
    this.tradingCheck();
    this.fund(investment);
    const funds = this.venue.moneyWords(investment);
    this.note('created', {
      en: `Created with ${funds}`,
      uk: `Створено з ${funds}`,
      zh: `已创建，投入 ${funds}`,
    });
    const start = () => {
      const passed = this.guardPassed(this.desk.price());
      if (passed) {
        this.finish(passed);
        return;
      }
      this.status = BotStatus.Active;
      const price = this.venue.priceWords(this.desk.price());
      this.note('started', {
        en: `Started at ${price}`,
        uk: `Запущено за ціною ${price}`,
        zh: `以 ${price} 启动`,
      });
      this.begin();
    };
    const price = this.desk.price();
    if (startPrice === null || startPrice === price) this.desk.later(start);
    else this.desk.alarm(startPrice, startPrice > price, start);
  }

  /** The owner's stop. */
  stop(mode: BotWithdrawMode): void {
    this.fundedCheck();
    const { desk } = this;
    const isTrade =
      mode === BotWithdrawMode.Money ? desk.stock > 0 : mode === BotWithdrawMode.Stock;
    if (isTrade) this.marketCheck(mode === BotWithdrawMode.Stock);
    const tradeAll = () => {
      if (mode === BotWithdrawMode.Money) desk.sell(desk.stock, { role: 'close' });
      if (mode === BotWithdrawMode.Stock) desk.buy(desk.money, { role: 'close' });
    };
    this.close('manually_stopped', tradeAll, () => this.restTell(mode));
  }

  /** Its own stop: it sells what it trades with, and hands over as it is what it was told to hold. */
  finish(reason: BotStopReason): void {
    const { desk, spare } = this;
    this.close(reason, () => {
      if (reason !== 'delisted') desk.sell(desk.stock - spare.stock, { role: 'close' });
    });
  }

  withdraw(body: Body): void {
    this.fundedCheck();
    const { spare, venue } = this;
    const { stock: ticker, stockPrecision } = venue.market;
    if (isBlank(body.money) === isBlank(body.stock))
      failField('amount', 'Name one of the currencies');
    const isMoney = !isBlank(body.money);
    const money = isMoney ? venue.moneyRead(body.money, 'amount') : ZERO;
    const stock = isMoney ? ZERO : decimalRead(body.stock, 'amount', stockPrecision);
    const steps = unitsFloor(stock, stockPrecision);
    if (money.gt(spare.money) || steps > spare.stock) {
      failField('amount', 'This is more than the profit that can be withdrawn');
    }
    spare.money = spare.money.minus(money);
    spare.stock -= steps;
    this.payOut(money, steps);
    const profit = isMoney ? venue.moneyWords(money) : `${stock} ${ticker}`;
    this.note('withdrawn', {
      en: `Withdrew ${profit}`,
      uk: `Виведено ${profit}`,
      zh: `已提取 ${profit}`,
    });
  }

  /** Refuses a change that the bot, its owner or its market can't take now. */
  protected changeCheck(): void {
    this.fundedCheck();
    if (this.status !== BotStatus.Active && this.status !== BotStatus.Pending) {
      fail(409, 'This bot no longer trades. Stop it to get its funds back.');
    }
    this.tradingCheck();
  }

  /** Moves money from the main balance into the bot's share of the wallet. */
  protected fund(amount: Decimal): void {
    if (amount.isZero()) return;
    const { account, desk, exchange } = this;
    const ticker = this.venue.market.money;
    exchange.transfers.make({ account, from: 'main', to: 'bots', ticker, amount, product: this });
    desk.money = desk.money.plus(amount);
    this.invested = this.invested.plus(amount);
    this.standingNote(desk.price());
  }

  /** Spends some of the spare money on stock that is only held. */
  protected hodl(money: Decimal): void {
    const { desk, spare } = this;
    desk.buy(money, {
      role: 'reinvest',
      dealt: ({ amount, fee, price }) => {
        spare.money = spare.money.minus(this.venue.worth(price, amount)).minus(fee);
        spare.stock += amount;
      },
    });
  }

  protected increaseNote(amount: Decimal): void {
    const funds = this.venue.moneyWords(amount);
    this.note('increased', { en: `Added ${funds}`, uk: `Додано ${funds}`, zh: `已追加 ${funds}` });
  }

  protected note(type: BotEvent['type'], text: Phrase): void {
    this.events.push({
      id: idNumber(this.events.length + 1),
      type,
      text,
      at: this.exchange.clock.now(),
    });
  }

  /** Nothing more is traded; the funds stay until the owner stops the bot. */
  halt(error: unknown): void {
    if (!(error instanceof ExchangeError)) console.error(error);
    this.desk.clear();
    this.status = 'error';
    const cause = error instanceof ExchangeError ? `: ${error.message}` : '';
    this.trouble = {
      en: `The bot couldn’t go on${cause}`,
      uk: `Бот не зміг продовжити${cause}`,
      zh: `机器人无法继续运行${cause}`,
    };
    this.note('error', this.trouble);
  }

  private fundedCheck(): void {
    if (this.stopped) fail(409, 'This bot has already stopped');
  }

  private tradingCheck(): void {
    if ((this.exchange.permissions.tradingBot ?? 'enabled') !== 'enabled') {
      fail(403, 'Bots are not available right now');
    }
    this.marketCheck(true);
  }

  /** What the engine would refuse, said before any money has moved. */
  private marketCheck(isBuy: boolean): void {
    const { account, exchange, venue } = this;
    if (account.state !== 'open') fail(403, 'Trading is not available on this account');
    rightRequire(account, 'spotEnabled');
    if (venue.market.isDisabled) fail(422, 'Trading on this market is paused');
    if (exchange.ledger.isPastOpen) return;
    if (!exchange.markets.floor(venue.market).quoted().best(!isBuy, this.desk)) {
      fail(422, 'Nobody offers anything at the moment');
    }
  }

  /** Whoever wanted all in one currency hears of what the market hasn't taken. */
  private restTell(mode: BotWithdrawMode): void {
    const { account, desk, exchange, venue } = this;
    const { market } = venue;
    const isSale = mode === BotWithdrawMode.Money;
    // What buys no whole step is no shortage.
    const isShort = isSale
      ? desk.stock > 0
      : mode === BotWithdrawMode.Stock && venue.affordable(desk.price(), desk.money) > 1;
    if (!isShort) return;
    const rest = isSale
      ? `${venue.amountText(desk.stock)} ${market.stock}`
      : venue.moneyWords(desk.money);
    exchange.product(Notices).send(account, {
      kind: 'order_filled',
      title: {
        en: 'Too few offers for your bot’s funds',
        uk: 'Для коштів вашого бота замало пропозицій',
        zh: '机器人资金的对手盘不足',
      },
      text: {
        en: `${rest} couldn’t be traded and came back to your main balance as it is.`,
        uk: `Не вдалося обміняти ${rest}. Ця сума повернулася на основний баланс як є.`,
        zh: `${rest} 未能成交，已原样退回您的主账户余额。`,
      },
      route: `korvex://trading-bot/details/${this.id}?type=${this.type}`,
    });
  }

  private close(reason: BotStopReason, lastTrade: () => void, traded = () => {}): void {
    const { desk, exchange } = this;
    exchange.trading.run(() => {
      desk.clear();
      try {
        lastTrade();
      } catch (error) {
        // What the market doesn't take goes back as it is.
        if (!(error instanceof ExchangeError)) throw error;
      }
      traded();
      this.payOut(desk.money, desk.stock);
      Object.assign(this.spare, { money: ZERO, stock: 0 });
      this.status = BotStatus.Stopped;
      this.stopped = { at: exchange.clock.now(), reason };
      this.note('stopped', STOP_TEXTS[reason]);
    });
  }

  private payOut(money: Decimal, stock: number): void {
    const { account, desk, exchange, venue } = this;
    const price = desk.price();
    const parts: [string, Decimal][] = [
      [venue.market.money, money],
      [venue.market.stock, unitsDecimal(stock, venue.market.stockPrecision)],
    ];
    for (const [ticker, amount] of parts) {
      const draft = { account, from: 'bots', to: 'main', ticker, amount, product: this } as const;
      if (amount.gt(0)) exchange.transfers.make(draft);
    }
    const worth = venue.worth(price, stock);
    desk.money = desk.money.minus(money);
    desk.stockLeave(stock, worth);
    this.paidOut = Decimal.sum(this.paidOut, money, worth);
    this.standingNote(price);
  }

  private standingNote(price: number): void {
    const { desk, invested, paidOut } = this;
    const { money, stock } = desk;
    this.standings.push({ at: this.exchange.clock.now(), price, money, stock, invested, paidOut });
  }
}
