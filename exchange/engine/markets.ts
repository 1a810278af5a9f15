import type { Clock } from './clock';
import type { Currency } from './currencies';
import { Decimal } from './decimal';
import type { PricePath } from './pricePath';
import { Signal } from './signal';

export interface Market {
  /** "BTC_USDT". */
  name: string;
  stock: string;
  money: string;
  /** Decimals of the price. */
  moneyPrecision: number;
  /** Decimals of the amount. */
  stockPrecision: number;
}

/** One executed trade. `type` is the taker's side. */
export interface Deal {
  id: number;
  /** Seconds since 1970. */
  time: number;
  price: string;
  amount: string;
  type: 'buy' | 'sell';
}

const DEALS_KEPT = 100;

function marketMake(currency: Currency, money: string): Market {
  const moneyPrecision = Math.max(2, 5 - Math.ceil(Math.log10(currency.price)));
  return {
    name: `${currency.tradeTicker}_${money}`,
    stock: currency.ticker,
    money,
    moneyPrecision,
    stockPrecision: Math.max(0, 8 - moneyPrecision),
  };
}

/**
 * The traded pairs. Every figure of a market (last price, rates, candles, book) comes from its
 * deals, and deals are made here alone: the matching engine belongs behind `trade`.
 */
export class Markets {
  readonly list: Market[];
  readonly dealt = new Signal<{ market: Market; deals: Deal[] }>();
  private readonly deals = new Map<Market, Deal[]>();
  private dealId = 0;
  private timer: NodeJS.Timeout | undefined;

  constructor(
    private readonly currencies: Currency[],
    private readonly prices: PricePath,
    private readonly clock: Clock,
  ) {
    this.list = currencies
      .filter(({ kind, ticker }) => kind !== 'bonus' && ticker !== 'USDT' && ticker !== 'USD')
      .map((currency) => marketMake(currency, 'USDT'));
    for (const market of this.list) {
      this.trade(market);
    }
  }

  find(name: unknown): Market | undefined {
    return this.list.find((market) => market.name === name);
  }

  /** The latest deals of a market, the newest first. */
  latest(market: Market): Deal[] {
    return this.deals.get(market) ?? [];
  }

  /** The price of the last deal. */
  price(market: Market): string {
    return this.latest(market)[0]!.price;
  }

  /** What one unit of each currency is worth in USDT. */
  rates(): Record<string, string> {
    const traded = new Map(this.list.map((market) => [market.stock, market]));
    return Object.fromEntries(
      this.currencies.map(({ ticker }) => {
        const market = traded.get(ticker);
        return [ticker, market ? this.price(market) : '1'];
      }),
    );
  }

  /** Lets the markets trade by themselves: each about once a second. */
  open(): void {
    this.timer ??= setInterval(() => {
      for (const market of this.list) {
        if (Math.random() < 0.25) {
          this.trade(market);
        }
      }
    }, 250).unref();
  }

  close(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  /** Holds a currency's price from now on; `null` lets it move again. */
  pricePin(ticker: string, price: string | null): void {
    this.prices.pricePin(ticker, price === null ? null : Number(price));
    for (const market of this.list.filter(({ stock }) => stock === ticker)) {
      this.trade(market);
    }
  }

  /** Somebody buys or sells at the present price. */
  trade(market: Market): void {
    const price = this.prices.priceAt(market.stock) / this.prices.priceAt(market.money);
    const amount = ((50 + Math.random() ** 4 * 20_000) / price) * (1 + Math.random());
    this.dealId += 1;
    const deal: Deal = {
      id: this.dealId,
      time: this.clock.seconds(),
      price: new Decimal(price).toFixed(market.moneyPrecision, Decimal.ROUND_HALF_UP),
      amount: new Decimal(amount).toFixed(market.stockPrecision, Decimal.ROUND_UP),
      type: Math.random() < 0.5 ? 'buy' : 'sell',
    };
    this.deals.set(market, [deal, ...this.latest(market)].slice(0, DEALS_KEPT));
    this.dealt.emit({ market, deals: [deal] });
  }
}
