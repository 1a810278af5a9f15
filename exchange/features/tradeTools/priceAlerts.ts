/*
 * Keeps price alerts and sends a notice when a market's deals pass their level. Each beat of the
 * markets, and each reading of the list, starts a look: the deals since the last one seen become
 * moves, and each move is felt by the market's alerts in order of time. An alert fires just while
 * it waits for a rise or a fall, and firing clears that state until arm sets it again. The alerts
 * and the last deal seen in each market live in memory and have to advance together, or deals
 * would be skipped or read twice.
 */
import {
  type PriceAlert,
  PriceAlertFrequency,
  PriceAlertType,
  priceAlertValueField,
} from '#/features/trade/core/priceAlert/PriceAlert';
import type { Account } from '../../engine/accounts';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import { amountRead } from '../../engine/ledger';
import type { Deal } from '../../engine/market/Tape';
import { unitsDecimal } from '../../engine/market/units';
import type { Market } from '../../engine/markets';
import { Notices } from '../../engine/notices';
import type { Routes } from '../../server/routes';
import { optionalChoiceRead, unitsRead } from '../orders';
import { marketLink, marketTitle } from './tradeNotices';

/** Prices are counted in ticks. */
type Alert = {
  account: Account;
  market: Market;
  /**
   * The part that requests get back; the other fields are the alert's inner state.
   */
  record: PriceAlert;
  /** The price that sets it off. */
  level: number;
  /** The way in which the price has to pass the level; null until it has left the level. */
  waitsFor: 'rise' | 'fall' | null;
  /**
   * Null until it first fires; the rest of a once-per-day alert is counted from here.
   */
  firedAt: number | null;
};

/** Where the price has been, and where it ended. */
type Move = { low: number; high: number; close: number };

const { DroppedBelow, PercentageDrop, PercentageRise, Reached, RisenTo } = PriceAlertType;
const PATH = '/v2/trade/price_alerts';
const ALERTS_MOST = 50;
const DEALS_READ = 100;
/** A price that hovers within this share of a level hasn't left it. */
const LEAVE = 0.001;

const NEWS: Record<PriceAlertType, Phrase> = {
  [Reached]: { en: 'reached', uk: 'досягає', zh: '达到' },
  [RisenTo]: { en: 'rose to', uk: 'зростає до', zh: '涨至' },
  [DroppedBelow]: { en: 'fell below', uk: 'падає нижче', zh: '跌破' },
  [PercentageRise]: { en: 'is up', uk: 'зростає на', zh: '上涨' },
  [PercentageDrop]: { en: 'is down', uk: 'падає на', zh: '下跌' },
};

/** Makes an alert wait again, once the price is at least `distance` from its level. */
function arm(alert: Alert, price: number, distance: number): void {
  // A percentage alert gets a new level from the given price each time and ignores the distance. A
  // fixed price keeps its level and picks a direction by the side on which the price is: RisenTo
  // can wait just for a rise, DroppedBelow for a fall, Reached for either. When the price is too
  // near or on the wrong side, waitsFor stays as it is.
  const { percentage, type } = alert.record;
  if (percentage) {
    const isRise = type === PercentageRise;
    // Rounded up, so the move is at least as large as asked: 25% of 1001 ticks is 250.25, which
    // becomes 251, and a rise waits for 1252.
    const change = new Decimal(price).times(percentage).div(100).ceil().toNumber();
    alert.level = isRise ? price + change : price - change;
    alert.waitsFor = isRise ? 'rise' : 'fall';
  } else if (type !== DroppedBelow && price < alert.level - distance) {
    alert.waitsFor = 'rise';
  } else if (type !== RisenTo && price > alert.level + distance) {
    alert.waitsFor = 'fall';
  }
}

/**
 * Alerts read the deals that were made since their last look. They aren't guests of the floor,
 * which would then have to live through every minute of a jump of the clock.
 */
export class PriceAlerts {
  private readonly alerts = new Set<Alert>();
  /**
   * The newest deal already read in each market that has alerts; look drops a market once it has
   * none.
   */
  private readonly seen = new Map<Market, Deal>();
  private count = 0;

  constructor(private readonly exchange: Exchange) {
    exchange.markets.beat.listen(() => this.look());
  }

  /** The newest first. */
  of(account: Account): PriceAlert[] {
    // Looking first removes a one-time alert that has just been set off, which would otherwise
    // still be listed.
    this.look();
    const own = [...this.alerts].filter((alert) => alert.account === account);
    return own.map(({ record }) => record).reverse();
  }

  create(account: Account, body: Record<string, unknown>): PriceAlert {
    const { clock, markets } = this.exchange;
    const market = markets.find(body.market) ?? failField('market', 'Unknown market');
    const type =
      optionalChoiceRead(body, 'type', Object.values(PriceAlertType)) ??
      failField('type', 'Required');
    const periodicity =
      optionalChoiceRead(body, 'periodicity', Object.values(PriceAlertFrequency)) ??
      failField('periodicity', 'Required');
    const field = priceAlertValueField(type);
    const value = amountRead(body[field], field);
    if (type === PercentageDrop && value.gte(100)) failField(field, 'Enter less than 100');
    // A percentage has no level yet; the 0 stands until arm works one out from the last price.
    const level = field === 'price' ? unitsRead(body.price, field, market.moneyPrecision) : 0;
    // Reading the list also makes a look, which brings the market's last seen deal up to date.
    // This has to happen before that deal is taken below, so that the new alert starts from the
    // current price and deals from before it can't set it off.
    if (this.of(account).length >= ALERTS_MOST) {
      fail(422, `You can have up to ${ALERTS_MOST} alerts`);
    }
    const last =
      this.seen.get(market) ??
      markets.floor(market).latest(1)[0] ??
      fail(422, 'This market has no price yet');
    if (type === RisenTo && last.price >= level)
      failField(field, 'The price is above this already');
    if (type === DroppedBelow && last.price < level) {
      failField(field, 'The price is below this already');
    }
    const record: PriceAlert = {
      alertId: String(++this.count),
      market: market.name,
      type,
      periodicity,
      [field]: value.toFixed(),
      createdAt: secondsOf(clock.now()),
    };
    // "Below" is a tick under the price.
    const start = type === DroppedBelow ? level - 1 : level;
    // For "below 100" the level is 99, so a price of exactly 100 is accepted above and doesn't
    // fire.
    const alert: Alert = { account, market, record, level: start, waitsFor: null, firedAt: null };
    // With no distance, the alert waits at once, unless a Reached alert is made exactly at its
    // price. That one stays null until the price has moved away.
    arm(alert, last.price, 0);
    this.alerts.add(alert);
    this.seen.set(market, last);
    return record;
  }

  /** Without an id, all of the account's. Tells whether there was any. */
  delete(account: Account, alertId?: string): boolean {
    const meant = [...this.alerts].filter(
      (alert) => alert.account === account && (!alertId || alert.record.alertId === alertId),
    );
    // An alert of another account isn't matched even when its id is given, and the answer is then
    // false.
    for (const alert of meant) this.alerts.delete(alert);
    return meant.length > 0;
  }

  private look(): void {
    // Entries are deleted and replaced during the loop, which a Map allows: a replaced key keeps
    // its place and isn't visited again.
    for (const [market, seen] of this.seen) {
      const alerts = [...this.alerts].filter((alert) => alert.market === market);
      if (alerts.length === 0) this.seen.delete(market);
      else {
        for (const move of this.movesSince(market, seen)) {
          // The list was made before the moves, so an alert that fired once and was removed on an
          // earlier move has to be left out here.
          for (const alert of alerts) if (this.alerts.has(alert)) this.feel(alert, move);
        }
      }
    }
  }

  /** The latest deals one by one; all that came before them is a single move. */
  private movesSince(market: Market, seen: Deal): Move[] {
    const floor = this.exchange.markets.floor(market);
    const [last] = floor.latest(1);
    if (!last || last.id === seen.id) return [];
    // Moved on before the alerts feel anything, so the next look begins after these deals.
    this.seen.set(market, last);
    // The floor gives the newest first, and the reverse restores the order in which the deals were
    // made.
    const deals = floor
      .latest(DEALS_READ)
      .filter(({ id }) => id > seen.id)
      .reverse();
    // Fewer than 100 new deals leave no gap after the seen one. When all 100 are new, older ones
    // may be missing from the list, and the price history stands in for them with one low, high
    // and close.
    const before =
      deals.length === DEALS_READ &&
      floor.history.range(secondsOf(seen.at) + 1, secondsOf(deals[0]!.at) + 1);
    const moves = deals.map(({ price }) => ({ low: price, high: price, close: price }));
    return before ? [before, ...moves] : moves;
  }

  private feel(alert: Alert, { close, high, low }: Move): void {
    const { firedAt, level, record, waitsFor } = alert;
    const now = this.exchange.clock.now();
    // Touching the level is enough. The low and high are used instead of the close, so a move that
    // passed the level and came back still counts.
    const isHit = waitsFor === 'rise' ? high >= level : waitsFor === 'fall' && low <= level;
    const rests =
      record.periodicity === PriceAlertFrequency.OncePerDay &&
      firedAt !== null &&
      now - firedAt < DAY;
    // A hit during the day of rest changes nothing, and the alert goes on waiting in the same
    // direction. If the price is still past the level when the day is over, the next move sets it
    // off.
    if (isHit && !rests) {
      this.tell(alert, close);
      alert.firedAt = now;
      alert.waitsFor = null;
      if (record.periodicity === PriceAlertFrequency.Once) this.alerts.delete(alert);
    }
    // After firing at 100000 ticks, a fixed level needs the price to be more than 100 ticks away
    // before it waits again. A percentage alert waits at once, counting from the close: after a
    // 25% rise to 1000, the next level is 1250.
    if (alert.waitsFor === null) arm(alert, close, level * LEAVE);
  }

  private tell({ account, market, record }: Alert, price: number): void {
    // A record has either a price or a percentage, depending on its type.
    const value = record.price ? `${record.price} ${market.money}` : `${record.percentage}%`;
    const last = `${unitsDecimal(price, market.moneyPrecision).toFixed()} ${market.money}`;
    const title = marketTitle(market);
    const news = NEWS[record.type];
    this.exchange.product(Notices).send(account, {
      kind: 'price_alert',
      title: {
        en: `${title} ${news.en} ${value}`,
        uk: `${title} ${news.uk} ${value}`,
        zh: `${title} ${news.zh} ${value}`,
      },
      text: {
        en: `The price is now ${last}.`,
        uk: `Ціна зараз — ${last}.`,
        zh: `当前价格为 ${last}。`,
      },
      route: marketLink(market),
    });
  }
}

export function priceAlertsRoutes(routes: Routes, { product }: Exchange) {
  const alerts = product(PriceAlerts);

  routes.get(PATH, ({ account }) => alerts.of(account));

  routes.get('/v2/trade/price_alerts/:market', ({ account, params }) =>
    alerts.of(account).filter(({ market }) => market === params.market),
  );

  routes.post(PATH, ({ account, body }) => ({ data: alerts.create(account, body) }));

  routes.delete(PATH, ({ account }) => {
    // Deleting all succeeds even when there were none, unlike deleting by id, which fails with
    // 404.
    alerts.delete(account);
  });

  routes.delete('/v2/trade/price_alerts/:alertId', ({ account, params }) => {
    if (!alerts.delete(account, params.alertId)) fail(404, 'The alert is gone already');
  });
}

/** Far enough from the prices not to fire by themselves. */
export function priceAlertsSeed({ demo, markets, product }: Exchange): void {
  const away = (market: string, factor: number) => {
    // Two significant digits make a round figure: 143 times 0.7 is 100.1, which becomes 100.
    const price = new Decimal(markets.price(markets.find(market)!)).times(factor);
    return { market, price: price.toSignificantDigits(2).toFixed() };
  };
  for (const body of [
    { market: 'ETH_USDT', type: PercentageRise, percentage: '25', periodicity: 'forever' },
    { ...away('SOL_USDT', 0.7), type: DroppedBelow, periodicity: 'once_per_day' },
    { ...away('BTC_USDT', 1.5), type: RisenTo, periodicity: 'once' },
  ]) {
    // Goes through the same checks as a request, so each of these markets needs a deal to start
    // from.
    product(PriceAlerts).create(demo.main, body);
  }
}
