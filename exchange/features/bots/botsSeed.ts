import { BotCreationType, BotType, BotWithdrawMode } from '#/shared/api/core/enums/botEnums';
import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { type AnyBot, Bots } from './Bots';
import { type Body, Venue } from './terms';

/** Markets that other seeds and tests leave alone. */
const COINS = 'LINK AVAX UNI BCH ETC AAVE XLM LTC BNB'.split(' ');

/** A market, and its price in ticks on each day of a time. */
type Course = { venue: Venue; days: number[] };

/** The courses from so many days ago until so many, the one that fell most first. */
function coursesOf(exchange: Exchange, from: number, until: number): Course[] {
  const now = exchange.clock.seconds();
  const change = ({ days }: Course) => days.at(-1)! / days[0]!;
  return COINS.map((coin) => {
    const venue = Venue.read(exchange, `${coin}_USDT`);
    const floor = exchange.markets.floor(venue.market);
    const priceOn = (_: unknown, day: number) =>
      floor.fairPriceAt(now - ((from - day) * DAY) / 1000);
    return { venue, days: Array.from({ length: from - until + 1 }, priceOn) };
  }).sort((a, b) => change(a) - change(b));
}

function roundPrice({ venue }: Course, price: number): string {
  return venue.priceText(Math.round(Number(price.toPrecision(3))));
}

/**
 * The demo account runs a grid and a DCA bot, and has one of each that stopped. Prices depend on the
 * date, so each gets a market that suited it. The running ones stay away from the books until somebody
 * looks at them.
 */
export function botsSeed(exchange: Exchange, seed: Seeding): void {
  const account = exchange.demo.main;
  const bots = exchange.product(Bots);
  bots.termsAccepted.add(account);
  bots.consents.set(account, true);
  const create = (age: number, type: BotType, { venue }: Course, body: Body) =>
    seed.ago(age * DAY, () => bots.create(account, type, { ...body, market: venue.market.name }));
  const stop = (age: number, { id }: AnyBot) =>
    seed.ago(age * DAY, () => {
      const bot = bots.get(account, id);
      if (!bot.stopped) bot.stop(BotWithdrawMode.Money);
    });

  const earlier = coursesOf(exchange, 75, 63);
  const risen = earlier.at(-1)!;
  const [first, top] = [risen.days[0]!, Math.max(...risen.days, risen.days[0]! * 1.06)];
  const stoppedGrid = create(75, BotType.SpotGrid, risen, {
    amount: '600',
    minPrice: roundPrice(risen, first * 0.92),
    maxPrice: roundPrice(risen, top * 0.97),
    ordersQuantity: 6,
    takeProfit: roundPrice(risen, top * 0.99),
  });
  stop(63, stoppedGrid);

  const dca = { maxSafetyOrders: 3, orderMultiplier: '1.2', priceSteps: '1.5' };
  const sizes = { amountMultiplier: '1.5', initialOrder: '120', safetyOrder: '80' };
  const calm = coursesOf(exchange, 52, 44).at(-2)!;
  stop(44, create(52, BotType.SpotDca, calm, { ...dca, ...sizes, takeProfit: '3' }));

  const month = coursesOf(exchange, 30, 0);
  create(30, BotType.SpotDca, month.at(-2)!, { ...dca, ...sizes, takeProfit: '3' });
  const best = month.at(-1)!;
  create(30, BotType.SpotGrid, best, {
    amount: '1500',
    creationType: BotCreationType.Ai,
    minPrice: roundPrice(best, Math.min(...best.days) * 0.94),
    maxPrice: roundPrice(best, Math.max(...best.days) * 1.1),
    ordersQuantity: 12,
  });
  bots.of(account);
}
