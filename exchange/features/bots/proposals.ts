// The strategies that the exchange proposes, from how a market has moved in the last 30 days.
// What they would have earned there is statistics, not money: it is counted in plain numbers.
import type { BotProposal, BotTemplate } from '#/features/bots/core/api/botCatalogue';
import type { BotSpotDcaAiStrategy } from '#/features/bots/core/api/botSpotDca';
import type { BotSpotGridAiStrategy } from '#/features/bots/core/api/botSpotGrid';
import {
  BotDuration,
  BotReinvestType,
  BotRiskLevel,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { type DcaTerms, safetyDepths } from './dcaPlan';
import { type GridRange, gridEstimate, gridMinimum, rungAt } from './gridPlan';
import { Venue, ZERO } from './terms';

const DAYS = 30;
const HOURS = DAYS * 24;
const TEMPLATE_MARKETS = ['BTC_USDT', 'ETH_USDT', 'SOL_USDT'];

/**
 * A careful grid spans the prices of a long time with room to spare; a bold one a short time's. A DCA
 * bot's step and take-profit are shares of the market's usual move of a day. Bold bots put their
 * profit back to work.
 */
const LEVELS = {
  [BotRiskLevel.Conservative]: {
    duration: BotDuration.Long,
    reinvestMode: BotReinvestType.Off,
    grid: { days: 30, room: 0.06, step: 0.012 },
    dca: { step: 1, takeProfit: 0.6, orders: 7, amountMultiplier: 1.2, orderMultiplier: 1.2 },
  },
  [BotRiskLevel.Balanced]: {
    duration: BotDuration.Medium,
    reinvestMode: BotReinvestType.Off,
    grid: { days: 14, room: 0.03, step: 0.009 },
    dca: { step: 0.75, takeProfit: 0.7, orders: 5, amountMultiplier: 1.3, orderMultiplier: 1.1 },
  },
  [BotRiskLevel.Aggressive]: {
    duration: BotDuration.Short,
    reinvestMode: BotReinvestType.ReinvestProfit,
    grid: { days: 7, room: 0.01, step: 0.007 },
    dca: { step: 0.5, takeProfit: 0.8, orders: 4, amountMultiplier: 1.5, orderMultiplier: 1 },
  },
};

/** The price of each hour up to the last full one, scaled so that it ends at the present price. */
function recentPrices({ clock, markets }: Exchange, venue: Venue): number[] {
  const floor = markets.floor(venue.market);
  const hour = Math.floor(clock.seconds() / 3600);
  const prices = Array.from({ length: HOURS + 1 }, (_, index) =>
    floor.fairPriceAt((hour - HOURS + index) * 3600),
  );
  const scale = floor.isPinned ? venue.lastPrice() / prices.at(-1)! : 1;
  return prices.map((price) => price * scale);
}

function proposalMake(venue: Venue, riskLevel: BotRiskLevel, yearly: number, least: Decimal) {
  return {
    market: venue.market.name,
    riskLevel,
    duration: LEVELS[riskLevel].duration,
    reinvestMode: LEVELS[riskLevel].reinvestMode,
    apr: new Decimal(yearly).toDecimalPlaces(4).toFixed(),
    minInvestmentAmount: least.toFixed(),
  } satisfies BotProposal;
}

/** What the grid's sales would have earned, as a share of its money. */
function gridTrial(venue: Venue, range: GridRange, prices: number[]): number {
  const fees = 2 * venue.fee.toNumber();
  let earned = 0;
  for (let index = 0; index < range.count; index += 1) {
    let { high, isBuy, low } = rungAt(range, index, prices[0]!);
    for (const price of prices) {
      if (isBuy ? price > low : price < high) continue;
      if (!isBuy) earned += high / low - 1 - fees;
      isBuy = !isBuy;
    }
  }
  return earned / range.count;
}

export function gridProposal(exchange: Exchange, venue: Venue, riskLevel: BotRiskLevel) {
  const { days, room, step } = LEVELS[riskLevel].grid;
  const prices = recentPrices(exchange, venue).slice(-days * 24);
  const rounded = (price: number) => Math.round(Number(price.toPrecision(4)));
  const min = rounded(Math.min(...prices) * (1 - room));
  const max = rounded(Math.max(...prices) * (1 + room));
  const count = Math.min(60, Math.max(3, Math.round((max - min) / (max * step))));
  const range = { min, max, count };
  const yearly = (gridTrial(venue, range, prices) * 365) / days;
  return {
    ...proposalMake(venue, riskLevel, yearly, gridMinimum(venue, range)),
    ...gridEstimate(venue, range),
    minPrice: venue.priceText(min),
    maxPrice: venue.priceText(max),
    ordersQuantity: count,
  } satisfies BotSpotGridAiStrategy;
}

/** What the finished cycles would have earned, in initial orders; safety orders start as large. */
function dcaTrial(venue: Venue, terms: DcaTerms, prices: number[]): number {
  const depths = safetyDepths(terms).map((depth) => depth.toNumber() / 100);
  const multiplier = terms.amountMultiplier.toNumber();
  const takeProfit = terms.takeProfit.toNumber() / 100;
  const fees = 2 * venue.fee.toNumber();
  const cycleAt = (entry: number) => ({ entry, filled: 0, spent: 1, held: 1 / entry });
  let cycle = cycleAt(prices[0]!);
  let earned = 0;
  for (const price of prices) {
    for (; price <= cycle.entry * (1 - (depths[cycle.filled] ?? 1)); cycle.filled += 1) {
      const size = multiplier ** cycle.filled;
      cycle.spent += size;
      cycle.held += size / (cycle.entry * (1 - depths[cycle.filled]!));
    }
    if (price * cycle.held >= cycle.spent * (1 + takeProfit)) {
      earned += cycle.spent * (takeProfit - fees);
      cycle = cycleAt(price);
    }
  }
  return earned;
}

/** `amount` is shared out among the orders, unless it is below the minimum. */
export function dcaProposal(
  exchange: Exchange,
  venue: Venue,
  riskLevel: BotRiskLevel,
  amount = ZERO,
) {
  const level = LEVELS[riskLevel].dca;
  const prices = recentPrices(exchange, venue);
  const moves = prices.slice(24).map((price, index) => Math.abs(price / prices[index]! - 1));
  const dayMove = (100 * moves.reduce((sum, move) => sum + move)) / moves.length;
  const percent = (share: number) =>
    new Decimal(Math.min(5, Math.max(0.5, dayMove * share)).toFixed(1));
  const terms: DcaTerms = {
    initialOrder: new Decimal(venue.market.minTotal),
    safetyOrder: new Decimal(venue.market.minTotal),
    maxSafetyOrders: level.orders,
    amountMultiplier: new Decimal(level.amountMultiplier),
    orderMultiplier: new Decimal(level.orderMultiplier),
    priceSteps: percent(level.step),
    takeProfit: percent(level.takeProfit),
    stopLoss: null,
  };
  const shares = Decimal.sum(
    1,
    ...Array.from({ length: level.orders }, (_, index) => terms.amountMultiplier.pow(index)),
  );
  const least = shares.times(venue.market.minTotal).toSignificantDigits(2, Decimal.ROUND_UP);
  const decimals = Math.min(venue.moneyDecimals, terms.initialOrder.decimalPlaces() + 2);
  const size = (amount.lt(least) ? ZERO : amount.div(shares)).toDecimalPlaces(decimals).toFixed();
  const yearly = ((dcaTrial(venue, terms, prices) / shares.toNumber()) * 365) / DAYS;
  return {
    ...proposalMake(venue, riskLevel, yearly, least),
    initialOrderAmount: size,
    safetyOrderAmount: size,
    safetyOrders: level.orders,
    amountMultiplier: terms.amountMultiplier.toFixed(),
    orderMultiplier: terms.orderMultiplier.toFixed(),
    priceStep: terms.priceSteps.div(100).toFixed(),
    takeProfit: terms.takeProfit.div(100).toFixed(),
  } satisfies BotSpotDcaAiStrategy;
}

/** One of each kind for each risk level, on the best-known markets; the most promising first. */
export function templatesMake(exchange: Exchange): BotTemplate[] {
  return Object.values(BotRiskLevel)
    .flatMap((riskLevel, index) =>
      Object.values(BotType).map((type, shift): BotTemplate => {
        const name = TEMPLATE_MARKETS[(index + shift) % TEMPLATE_MARKETS.length];
        const propose = type === BotType.SpotGrid ? gridProposal : dcaProposal;
        const { apr, duration, market, minInvestmentAmount, reinvestMode } = propose(
          exchange,
          Venue.read(exchange, name),
          riskLevel,
        );
        const id = `${type}-${market}-${riskLevel}`;
        return { apr, duration, id, market, minInvestmentAmount, reinvestMode, riskLevel, type };
      }),
    )
    .sort((a, b) => Number(b.apr) - Number(a.apr));
}
