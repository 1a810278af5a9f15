import type { Clock } from './clock';
import type { Currency } from './currencies';
import { Decimal } from './decimal';
import { DayFigures, type DayRecord } from './market/DayFigures';
import { MarketFloor } from './market/MarketFloor';
import { type Market, marketsMake } from './market/marketTable';
import { noise, seedOf } from './market/noise';
import { unitsText } from './market/units';
import type { PricePath } from './pricePath';
import { Signal } from './signal';

export type { Market } from './market/marketTable';

const BEAT = 250;
/** Seconds. */
export const FUNDING_PERIOD = 8 * 3600;
const RATE_DECIMALS = 8;
/** Whatever acts longer ago than this, in milliseconds, gets the rates of its own time. */
const RATE_LIFETIME = 60_000;

/** One market's trouble must not stop the others. */
function floorBeat(floor: MarketFloor): void {
  try {
    floor.advance();
    floor.moved.emit();
  } catch (error) {
    console.error(`Trouble on ${floor.market.name}:`, error);
  }
}

/** Every market and the floor on which it is traded. */
export class Markets {
  readonly list: Market[];
  /** Comes four times a second while the exchange is open. */
  readonly beat = new Signal<void>();
  private readonly floors: Map<Market, MarketFloor>;
  private readonly days: Map<Market, DayFigures>;
  private readonly byName: Map<string, Market>;
  private timer: NodeJS.Timeout | undefined;

  constructor(
    private readonly currencies: Currency[],
    commodities: Currency[],
    private readonly prices: PricePath,
    private readonly clock: Clock,
  ) {
    this.list = marketsMake(currencies, commodities, clock.seconds());
    const volatilities = new Map(
      [...currencies, ...commodities].map(({ ticker, volatility }) => [ticker, volatility]),
    );
    this.floors = new Map(
      this.list.map((market) => {
        const volatility = Math.max(
          volatilities.get(market.stock)!,
          volatilities.get(market.money)!,
        );
        return [market, new MarketFloor(market, prices, clock.present, volatility)];
      }),
    );
    this.days = new Map(this.list.map((market) => [market, new DayFigures(this.floor(market))]));
    this.byName = new Map(this.list.map((market) => [market.name, market]));
  }

  find(name: unknown): Market | undefined {
    return this.byName.get(name as string);
  }

  /** The market that the trade socket knows by the name. */
  findTrade = (name: unknown): Market | undefined =>
    this.list.find(({ tradeName }) => tradeName === name);

  /** Those of the names that are markets, each once: a phone may still know some that are gone. */
  findTradeAll = (names: unknown[]): Market[] => {
    const wanted = new Set(names);
    return this.list.filter(({ tradeName }) => wanted.has(tradeName));
  };

  floor(market: Market): MarketFloor {
    return this.floors.get(market)!;
  }

  /** The price of the last deal, "0" before the first one. */
  price(market: Market): string {
    const [deal] = this.floor(market).latest(1);
    return deal ? unitsText(deal.price, market.moneyPrecision) : '0';
  }

  /** What the market did in the latest 24 hours; nothing when it has never had a deal. */
  day(market: Market): DayRecord | null {
    return this.days.get(market)!.read();
  }

  /** The decimals that amounts of a currency have. */
  precision(ticker: string): number {
    return this.currencies.find((each) => each.ticker === ticker)!.precision;
  }

  /** What one unit of each currency is worth in USDT; play money is worth nothing. */
  rates(): Record<string, string> {
    return Object.fromEntries(this.currencies.map(({ ticker }) => [ticker, this.rate(ticker)]));
  }

  /** Whether something acts at a time of which only the prices are known, not the order books. */
  get isPast(): boolean {
    return this.clock.present.now() - this.clock.now() > RATE_LIFETIME;
  }

  rate(ticker: string): string {
    const { clock, currencies, prices } = this;
    if (currencies.some((each) => each.ticker === ticker && each.kind === 'demo')) return '0';
    if (this.isPast && !prices.isPinned(ticker)) {
      const past = new Decimal(prices.priceAt(ticker, clock.seconds()));
      return past.toDecimalPlaces(RATE_DECIMALS).toFixed();
    }
    const market = this.find(`${ticker}_USDT`);
    if (market) return unitsText(this.floor(market).mark(), market.moneyPrecision);
    const reverse = this.find(`USDT_${ticker}`);
    const value = reverse
      ? new Decimal(1).div(unitsText(this.floor(reverse).mark(), reverse.moneyPrecision))
      : new Decimal(this.prices.priceNow(ticker) || 1);
    return value.toDecimalPlaces(RATE_DECIMALS).toFixed();
  }

  /** What holders of a futures position pay each other at the end of the present period. */
  fundingRate({ name }: Market, at = this.clock.seconds()): string {
    const period = Math.floor(at / FUNDING_PERIOD);
    return new Decimal(0.0001 + 0.0003 * (noise(seedOf(name), period) - 0.4)).toFixed(6);
  }

  /** Keeps the markets going on which something hangs; the others catch up when they are asked. */
  open(): void {
    const unread = [...this.days.values()];
    this.timer ??= setInterval(() => {
      // The first look at a day takes some milliseconds: not all of them at once.
      unread.pop()?.read();
      for (const floor of this.floors.values()) {
        if (floor.isWatched || floor.guests) floorBeat(floor);
      }
      this.beat.emit();
    }, BEAT).unref();
  }

  close(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  /** Holds a currency's price from now on; `null` lets it move again. */
  pricePin(ticker: string, price: string | null): void {
    const floors = [...this.floors.values()].filter(
      ({ market: { money, stock, turnover } }) =>
        turnover > 0 && [stock, money].some((each) => this.prices.leaderOf(each) === ticker),
    );
    for (const floor of floors) floor.advance();
    this.prices.pricePin(ticker, price === null ? null : Number(price));
    for (const floor of floors) {
      if (floor.isOpen) floor.settle();
    }
  }
}
