/*
 * Describes markets to the app in three forms: lasting properties, figures of the day and an
 * hourly graph. The routes serve the first two as separate lists and join them for a single
 * market. Two controls change markets while the exchange runs, by writing onto the very object
 * that the lookup returns.
 */
import { setImmediate as nextTurn } from 'node:timers/promises';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamic } from '#/features/markets/core/market/marketDynamic';
import { MarketState } from '#/shared/api/core/enums/marketEnums';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { MarketFlags } from '../engine/market/marketTable';
import { unitsDecimal, unitsText } from '../engine/market/units';
import type { Market } from '../engine/markets';
import { answerConditional } from '../server/conditional';
import { currencyImage } from '../server/currencyImage';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';

const HOUR = 3600;
/** Milliseconds. */
const LONG_TURN = 20;
const GRAPH_POINTS = 24;

/** A market as the app is told of it. */
export function marketRecords({ clock, commodities, currencies, markets }: Exchange) {
  // A market's stock and money must both be found here, or `metaOf` throws when it reads their
  // names. If a currency and a commodity shared a ticker, the commodity would win.
  const assets = new Map([...currencies, ...commodities].map((each) => [each.ticker, each]));

  const stateOf = ({ delistAt, isDisabled }: Market): MarketState => {
    // Delisting outranks being disabled and holds from the very second of `delistAt`; null means
    // that no end is set.
    if (delistAt !== null && clock.seconds() >= delistAt) return MarketState.Deleted;
    return isDisabled ? MarketState.Disabled : MarketState.Active;
  };

  const metaOf = (market: Market, origin: string): MarketMeta => {
    // A precision of 5 gives "0.00001"; `toFixed` keeps small steps out of exponent notation.
    const stepSize = new Decimal(10).pow(-market.stockPrecision).toFixed();
    return {
      market: market.name,
      tradeMarketName: market.tradeName,
      stockTicker: market.stock,
      moneyTicker: market.money,
      stockName: assets.get(market.stock)!.name,
      moneyName: assets.get(market.money)!.name,
      stockImage: currencyImage(market.stock, origin),
      moneyImage: currencyImage(market.money, origin),
      stockPrecision: market.stockPrecision,
      moneyPrecision: market.moneyPrecision,
      tickSize: new Decimal(10).pow(-market.moneyPrecision).toFixed(),
      stepSize,
      minAmount: market.minAmount,
      minTotal: market.minTotal,
      minStepAmount: stepSize,
      maxLeverage: market.maxLeverage,
      isFutures: market.kind !== 'spot',
      isMargin: market.isMargin,
      isTradFiFutures: market.kind === 'tradFi',
      spottedAt: market.spottedAt,
      delistAt: market.delistAt,
      nextPair: market.nextPair,
      state: stateOf(market),
      isHighRisk: market.isHighRisk,
      isHighVolatility: market.isHighVolatility,
      banner: market.banner,
    };
  };

  const dynamicOf = (market: Market): MarketDynamic => {
    const { moneyPrecision, stockPrecision } = market;
    const day = markets.day(market);
    const text = (price: number) => unitsText(price, moneyPrecision);
    // A spot market gets no `fundingRate` key at all, rather than an empty one.
    const funding = market.kind === 'spot' ? {} : { fundingRate: markets.fundingRate(market) };
    // Without a day there is no opening price to divide by, so the figures are plain zeros.
    if (!day) {
      return {
        market: market.name,
        price: '0',
        dynamic: '0',
        volume: '0',
        min: '0',
        max: '0',
        ...funding,
      };
    }
    // `dynamic` is the change from open to close in percent: 2000 to 2100 gives "5.00". The
    // turnover is a sum of price units times amount units, so both precisions are taken off: with
    // 2 and 5 it is divided by 10 to the 7th.
    return {
      market: market.name,
      price: text(day.close),
      dynamic: new Decimal(day.close).div(day.open).minus(1).times(100).toFixed(2),
      volume: new Decimal(day.money.toString())
        .times(new Decimal(10).pow(-moneyPrecision - stockPrecision))
        .toFixed(2),
      min: text(day.low),
      max: text(day.high),
      ...funding,
    };
  };

  /** The closing price of each of the latest 24 hours. */
  const graphOf = (market: Market): string[] => {
    const { history } = markets.floor(market);
    // Start of the current hour, which becomes the last point; the first lies 23 hours earlier.
    // Hours without a candle are filtered out below, so the graph can have fewer than 24 points.
    const now = Math.floor(clock.seconds() / HOUR) * HOUR;
    return Array.from({ length: GRAPH_POINTS }, (_, index) => {
      const from = now - (GRAPH_POINTS - 1 - index) * HOUR;
      return history.range(from, from + HOUR);
    })
      .filter((candle) => candle !== null)
      .map(({ close }) => unitsDecimal(close, market.moneyPrecision).toFixed());
  };

  return { dynamicOf, graphOf, metaOf, stateOf };
}

export function marketListRoutes({ get }: Routes, exchange: Exchange) {
  const { markets } = exchange;
  const { dynamicOf, graphOf, metaOf } = marketRecords(exchange);

  get('/v2/trade/markets/static', (call) => {
    // The images need the origin by which the visitor reached the site.
    const { origin } = siteOf(call.request);
    const listed = markets.list.filter(({ isListed }) => isListed);
    return answerConditional(call, { data: listed.map((each) => metaOf(each, origin)) });
  });

  get('/v2/trade/markets/dynamic', async ({ query }) => {
    // Names that match no market are skipped in the loop instead of failing the request. Without
    // `match` the whole list is taken, unlisted markets included, unlike in the static answer.
    const wanted = query.match?.split(',').map((name) => markets.find(name)) ?? markets.list;
    const figures: MarketDynamic[] = [];
    let since = performance.now();
    for (const market of wanted) {
      if (market) figures.push(dynamicOf(market));
      // The first look at a market adds up its day: others may be answered in between.
      if (performance.now() - since > LONG_TURN) {
        // Waiting for `setImmediate` lets the event loop handle pending input and output; an
        // already resolved promise wouldn't, as microtasks run before it. The measuring then
        // starts afresh, so the next stretch gets its own 20 milliseconds.
        await nextTurn();
        since = performance.now();
      }
    }
    return figures;
  });

  get('/v2/trade/markets/:market', ({ params, query, request }) => {
    // Listing isn't checked, so a market that was taken off the lists can still be read by its
    // name.
    const market = markets.find(params.market) ?? fail(404, 'Market not found');
    return {
      ...metaOf(market, siteOf(request).origin),
      ...dynamicOf(market),
      ...(query.graph === '1' && { graph: graphOf(market) }),
    };
  });
}

export function marketListControls({ clock, markets }: Exchange) {
  return {
    /** Lists a market as of now, or takes it off the lists. */
    'market-list': ({ market, isListed }: { market: string; isListed: boolean }) => {
      // When a market is taken off, this is `false`, and spreading that adds nothing: the earlier
      // `spottedAt` stays.
      const listing = isListed && { spottedAt: Math.floor(clock.seconds()) };
      Object.assign(markets.find(market) ?? fail(404, 'Market not found'), {
        isListed,
        ...listing,
      });
    },
    /** Changes what the exchange warns of on a market; what isn't named stays. */
    'market-flags': ({ market, flags }: { market: string; flags: MarketFlags }) => {
      // A flag passed as undefined counts as named, since `Object.assign` copies it like any other
      // value.
      Object.assign(markets.find(market) ?? fail(404, 'Market not found'), flags);
    },
  };
}

declare module '../controlClient' {
  // Merges these controls into the client's interface, so their names and arguments are typed
  // there from the functions above.
  interface Controls extends ReturnType<typeof marketListControls> {}
}
