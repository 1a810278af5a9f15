import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { unitsFloor } from '../../engine/market/units';
import type { Seeding } from '../../engine/seeding';
import { Portfolios } from './Portfolios';

type Trade = { market: string; mode: 'spot' | 'margin' | 'futures'; amount: string };

/** Bought and sold again, or the other way round when `isShort`. Ages are days. */
type RoundTrip = Trade & { opened: number; closed: number; isShort?: boolean };

const ROUND_TRIPS: RoundTrip[] = [
  { market: 'BTC_USDT', mode: 'spot', amount: '0.01', opened: 300.4, closed: 247.1 },
  { market: 'ETH_USDT', mode: 'spot', amount: '0.3', opened: 186.2, closed: 131.7 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.01', opened: 104.3, closed: 99.6 },
  {
    market: 'ETH_PERP',
    mode: 'futures',
    amount: '0.25',
    opened: 66.8,
    closed: 63.2,
    isShort: true,
  },
  { market: 'SOL_USDT', mode: 'spot', amount: '4', opened: 52.5, closed: 24.3 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.012', opened: 27.6, closed: 25.4 },
  { market: 'ETH_USDT', mode: 'margin', amount: '0.2', opened: 20.7, closed: 17.2 },
  { market: 'ETH_PERP', mode: 'futures', amount: '0.3', opened: 13.4, closed: 11.1 },
  { market: 'ETH_USDT', mode: 'spot', amount: '0.2', opened: 8.3, closed: 2.6 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.01', opened: 5.4, closed: 4.2, isShort: true },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.005', opened: 2.8, closed: 1.5 },
];

/** A limit order that is filled whole at the price of its time. The books of today never see it. */
function orderFill(exchange: Exchange, trade: Trade, isBuy: boolean, isMaker: boolean): void {
  const { clock, demo, markets, prices, trading } = exchange;
  const market = markets.find(trade.market)!;
  const price = unitsFloor(prices.priceAt(market.stock, clock.seconds()), market.moneyPrecision);
  const amount = unitsFloor(trade.amount, market.stockPrecision);
  const terms = { account: demo.main, market, mode: trade.mode, isBuy, amount, price };
  const order = trading.make({ ...terms, kind: 'limit' });
  order.lock = trading.locks.make(order);
  // A waiting order's rest is counted down by its book.
  if (isMaker) order.left = 0;
  trading.dealing.fill(order, { id: order.id, at: clock.now(), price, amount, isBuy }, isMaker);
}

/** The demo account has traded for a year; nothing of it is open any more. */
export function pastTradesSeed(exchange: Exchange, seed: Seeding): void {
  // It has to hear of the positions.
  exchange.product(Portfolios);
  const fills = ROUND_TRIPS.flatMap(({ opened, closed, isShort = false, ...trade }, index) => [
    { age: opened, trade, isBuy: !isShort, isMaker: index % 3 !== 0 },
    { age: closed, trade, isBuy: isShort, isMaker: false },
  ]);
  for (const { age, trade, isBuy, isMaker } of fills.sort((a, b) => b.age - a.age)) {
    seed.ago(age * DAY, () => orderFill(exchange, trade, isBuy, isMaker));
  }
}
