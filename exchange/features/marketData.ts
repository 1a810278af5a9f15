/*
 * Tells socket clients about markets: deals and order books as streams; books, candles and the
 * day's figures as single answers. A stream first pushes the present state, then listens to the
 * market's floor and returns what ends the listening. Prices and amounts stay in units inside and
 * become text, by the market's precisions, on their way out.
 */
import type { TradeDeal } from '#/features/trade/core/deals/TradeDeal';
import type { TradeDepthBook } from '#/features/trade/core/orderBook/TradeDepthBook';
import type { Exchange } from '../engine/Exchange';
import { idNumber } from '../engine/idNumber';
import type { Deal } from '../engine/market/Tape';
import { unitsText } from '../engine/market/units';
import type { Market } from '../engine/markets';
import { removersJoin } from '../engine/signal';
import { DepthView } from '../server/DepthView';
import type { Topics } from '../server/topics';
import { SocketError, SocketErrorCode } from '../server/tradeSocket';

const DEALS_KEPT = 100;
const MAX_CANDLES = 1500;
/** Milliseconds between two full books of one stream. */
const FULL_BOOK_EVERY = 30_000;

/**
 * The return type `never` lets callers write `?? refuse(...)` and go on with a value that can't be
 * missing.
 */
function refuse(message: string): never {
  throw new SocketError(SocketErrorCode.InvalidArgument, message);
}

/**
 * The tape keeps milliseconds, the app gets seconds with a fraction.
 */
function dealRecord(deal: Deal, { moneyPrecision, stockPrecision }: Market): TradeDeal {
  return {
    id: idNumber(deal.id),
    time: deal.at / 1000,
    price: unitsText(deal.price, moneyPrecision),
    amount: unitsText(deal.amount, stockPrecision),
    type: deal.isBuy ? 'buy' : 'sell',
  };
}

/** Rows of time, open, close, high, low and volume. */
type Kline = [time: number, ...figures: string[]];

export function marketDataRoutes(
  _routes: unknown,
  { clock, markets }: Exchange,
  { marketStream, read, stream }: Topics,
) {
  const marketRead = (name: unknown) => markets.findTrade(name) ?? refuse('Unknown market');

  stream('deals', ({ params, push }) => {
    const enders = markets.findTradeAll(params).map((market) => {
      const floor = markets.floor(market);
      const tell = (deals: Deal[]) =>
        push([market.tradeName, deals.map((deal) => dealRecord(deal, market))]);
      // Sent even when there are no deals yet, so a subscriber gets an empty list rather than
      // silence.
      tell(floor.latest(DEALS_KEPT));
      // Copied first, because `reverse` works in place and would turn the array round for whoever
      // else holds it.
      return floor.dealt.listen((deals) => tell([...deals].reverse()));
    });
    return removersJoin(enders);
  });

  marketStream('depth', ({ params, push }) => {
    const [name, limit, step] = params;
    const market = marketRead(name);
    const floor = markets.floor(market);
    // The view lives as long as the subscription: changes are asked of the same object that gave
    // the full book.
    const view = new DepthView(floor, Number(limit), String(step));
    let fullAt = clock.now();
    const tell = (isFull: boolean, book: TradeDepthBook) => push([isFull, book, market.tradeName]);
    tell(true, view.full());
    return floor.moved.listen(() => {
      // The absolute difference matters when the clock is set back: a full book then goes out as
      // well, instead of none until the clock has caught up. This is checked only when the book
      // moves; there is no timer.
      if (Math.abs(clock.now() - fullAt) >= FULL_BOOK_EVERY) {
        fullAt = clock.now();
        tell(true, view.full());
        return;
      }
      const changes = view.changes();
      if (changes) tell(false, changes);
    });
  });

  read('depth.query', ({ params: [name, limit, step] }) =>
    new DepthView(markets.floor(marketRead(name)), Number(limit), String(step)).full(),
  );

  read('kline_last_deal.query', ({ params: [name, from, to, interval] }) => {
    const market = marketRead(name);
    const floor = markets.floor(market);
    const length = Number(interval);
    // Rows start at multiples of the interval: from 130 with a length of 60 the first is at 180.
    const first = Math.ceil(Number(from) / length) * length;
    // Capped at the present, so a range in the future ends before it begins and yields no rows.
    const last = Math.min(Number(to), clock.seconds());
    const isRange = Number.isInteger(length) && length >= 1 && Number.isSafeInteger(first);
    // The comparison is negated rather than turned round so that NaN, from an end that isn't a
    // number, is refused too.
    if (!isRange || !((last - first) / length <= MAX_CANDLES)) refuse('Bad interval');
    floor.advance();
    const { history } = floor;
    // The last price before the first row, from which quiet intervals are filled. Without any
    // earlier deal it is undefined, and rows are left out until the first candle.
    let close = history.latest(1, first * 1000 - 1)[0]?.price;
    const kline: Kline[] = [];
    for (let time = first; time <= last; time += length) {
      const candle = history.range(time, time + length);
      // An interval without deals repeats the previous close: after a close of 3000 its four
      // prices are 3000 and its volume is 0.
      const flat = { open: close, close, high: close, low: close, volume: 0 };
      const { open, high, low, volume, ...ends } = candle ?? flat;
      close = ends.close;
      if (close !== undefined) {
        const prices = [open, close, high, low].map((each) =>
          unitsText(each!, market.moneyPrecision),
        );
        kline.push([time, ...prices, unitsText(volume, market.stockPrecision)]);
      }
    }
    // The id belongs to the last deal before the end of the final row, or of the first interval if
    // there are no rows; 0 means that there is no such deal.
    const end = (kline.at(-1)?.[0] ?? first) + length;
    const lastDeal = history.latest(1, end * 1000 - 1)[0];
    return { kline, last_deal_id: lastDeal?.id ?? 0 };
  });

  read('state.query', ({ params: [name, period] }) => {
    const market = marketRead(name);
    const day = markets.day(market);
    const price = (value = 0) => (value ? unitsText(value, market.moneyPrecision) : '0');
    return {
      period: Number(period),
      last: price(day?.close),
      open: price(day?.open),
      close: price(day?.close),
      high: price(day?.high),
      low: price(day?.low),
      volume: unitsText(day?.volume ?? 0, market.stockPrecision),
    };
  });
}
