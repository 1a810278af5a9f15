/*
 * Spreads one amount over limit orders at several prices and manages them as a group. A request
 * body goes through gridPlan, which reads and checks it and works out a price and an amount for
 * each order; the preview stops there, while placing sends the same steps to the trading engine.
 * The grid then keeps the engine's Order objects, and whether it is running or empty is worked out
 * from them each time instead of being stored. Cancelling ends whatever orders are still open.
 */
import {
  type GridListEntry,
  GridMode,
  type GridParams,
  type GridPreviewOrder,
} from '#/features/grid/core/gridModel';
import { tradeOrderTradeIntoApi } from '#/features/trade/core/order/TradeOrderApi';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import { Side } from '#/features/trade/core/Side';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { unitsDecimal } from '../../engine/market/units';
import type { Market } from '../../engine/markets';
import { Records } from '../../engine/records';
import type { Order } from '../../engine/trading/Order';
import { refuseSmall } from '../../engine/trading/OrderCheck';
import { orderRecord } from '../../server/orderRecords';
import type { Routes } from '../../server/routes';
import { MODES, optionalChoiceRead, sideRead, unitsRead } from '../orders';

type Body = Record<string, unknown>;

type Grid = {
  id: string;
  account: Account;
  createdAt: number;
  params: GridParams;
  orders: Order[];
};

const PATH = '/v2/trade/grid';
const SIZE_MOST = 100;

/** The prices of a grid in ticks, beginning with the one that the market comes to first. */
function pricesPlan(lower: number, upper: number, size: number, mode: GridMode, isBuy: boolean) {
  // The plan starts at the end of the range that the market reaches last, the lower one for buys,
  // and the final reverse puts the nearest price first. An arithmetic buy grid from 100 to 200
  // with 5 orders gives 200, 175, 150, 125, 100.
  const [first, far] = isBuy ? [lower, upper] : [upper, lower];
  // The geometric factor takes size steps to reach the far end, but just size - 1 of them are
  // used, so that end itself has no order. Buying from 100 to 1600 with 4 orders, the factor is 2
  // and the prices are 800, 400, 200, 100.
  const step = new Decimal(far).div(first).pow(new Decimal(1).div(size));
  return Array.from({ length: size }, (_, index) => {
    const price =
      mode === GridMode.Arithmetic
        ? new Decimal(far - first)
            .times(index)
            .div(size - 1)
            .plus(first)
        : step.pow(index).times(first);
    // A root that is a hair too small must not cost a whole tick.
    return price.toDecimalPlaces(9, Decimal.ROUND_HALF_UP).floor().toNumber();
  }).reverse();
}

/** Reads a request and plans its orders: equal amounts, and the rest on the last one. */
function gridPlan(body: Body, market: Market) {
  const { moneyPrecision, stockPrecision } = market;
  const isBuy = sideRead(body);
  // From here on prices and amounts are whole units of the market's precision, which lets them be
  // compared and divided as plain numbers. They become decimals again for the params and the
  // preview.
  const lower = unitsRead(body.lowerPrice, 'lowerPrice', moneyPrecision);
  const upper = unitsRead(body.upperPrice, 'upperPrice', moneyPrecision);
  const amount = unitsRead(body.amount, 'amount', stockPrecision);
  const size = Number(body.gridSize);
  if (lower >= upper) failField('lowerPrice', 'Must be below the upper price');
  // Two is the least because the arithmetic plan divides by size - 1.
  if (!Number.isInteger(size) || size < 2 || size > SIZE_MOST) {
    failField('gridSize', `A grid has 2 to ${SIZE_MOST} orders`);
  }
  const marketType =
    optionalChoiceRead(body, 'marketType', MODES) ?? failField('marketType', 'Required');
  // Refuses futures on a spot market, and anything but futures on the others.
  if ((marketType === 'futures') === (market.kind === 'spot')) {
    fail(422, 'The market isn’t traded this way');
  }
  const params: GridParams = {
    amount: unitsDecimal(amount, stockPrecision).toFixed(),
    gridMode:
      optionalChoiceRead(body, 'gridMode', Object.values(GridMode)) ??
      failField('gridMode', 'Required'),
    gridSize: size,
    lowerPrice: unitsDecimal(lower, moneyPrecision).toFixed(),
    market: market.name,
    marketType,
    positionSide:
      optionalChoiceRead(body, 'positionSide', Object.values(TradePositionSide)) ??
      TradePositionSide.OneWay,
    postOnly: body.postOnly === true,
    reduceOnly: marketType !== 'spot' && body.reduceOnly === true,
    side: isBuy ? Side.Buy : Side.Sell,
    smartGrid: false,
    upperPrice: unitsDecimal(upper, moneyPrecision).toFixed(),
  };

  const prices = pricesPlan(lower, upper, size, params.gridMode, isBuy);
  // Rounding down to ticks can make neighbours equal. From 100 to 103 with 5 orders, 100 and
  // 100.75 both become 100, which leaves 4 different prices, so the request is refused.
  if (new Set(prices).size < size) failField('gridSize', 'Too many orders for this price range');
  // The last order takes what the division leaves over, so the amounts add up exactly: 10 units in
  // 3 orders are 3, 3 and 4.
  const each = Math.floor(amount / size);
  const steps = prices.map((price, index) => ({
    amount: index === size - 1 ? amount - each * index : each,
    price,
  }));
  // The market's minimums are checked for each order here, which means that one order that is too
  // small refuses the whole grid before any is placed.
  const preview = steps.map((step): GridPreviewOrder => {
    const stock = unitsDecimal(step.amount, stockPrecision);
    const price = unitsDecimal(step.price, moneyPrecision);
    const total = stock.times(price);
    if (stock.lt(market.minAmount)) {
      refuseSmall(`Each order needs at least ${market.minAmount} ${market.stock}`);
    }
    if (total.lt(market.minTotal)) {
      refuseSmall(`Each order needs at least ${market.minTotal} ${market.money}`);
    }
    return { amount: stock.toFixed(), price: price.toFixed(), total: total.toFixed() };
  });
  return { isBuy, params, preview, steps };
}

function openOrders({ orders }: Grid): Order[] {
  return orders.filter(({ isFinished }) => !isFinished);
}

function gridRecord(grid: Grid): GridListEntry {
  return {
    ...grid.params,
    externalId: grid.id,
    openCount: openOrders(grid).length,
    createdAt: secondsOf(grid.createdAt),
  };
}

/** Limit orders that were spread over a price range together. A grid ends with its last order. */
export class Grids {
  readonly records = new Records<Grid>();
  /**
   * Shared by all accounts and written in hex, so the tenth grid is gr_a and its first order
   * gr_a.1.
   */
  private count = 0;

  constructor(private readonly exchange: Exchange) {}

  place(account: Account, market: Market, body: Body): Grid {
    const { clock, trading } = this.exchange;
    // Planning comes before the count is raised, so a refused request uses up no id.
    const { isBuy, params, steps } = gridPlan(body, market);
    const { marketType: mode, positionSide, postOnly, reduceOnly } = params;
    const id = `gr_${(++this.count).toString(16)}`;
    const terms = { account, isBuy, market, mode, positionSide, postOnly, reduceOnly };
    const orders = trading.placeAll(
      steps.map((step, index) => ({
        ...terms,
        ...step,
        kind: 'limit',
        clientOrderId: `${id}.${index + 1}`,
      })),
    );
    return this.records.add({ id, account, createdAt: clock.now(), params, orders });
  }

  /** The grids that still have orders, the newest first. */
  running(account: Account, market: Market): Grid[] {
    return this.records
      .of(account)
      .filter((grid) => grid.params.market === market.name && openOrders(grid).length > 0);
  }

  cancel(grid: Grid): void {
    const { trading } = this.exchange;
    // All orders end within one run of the engine. The list of open orders is made before the
    // loop, so orders that finish on the way don't disturb it.
    trading.run(() => {
      for (const order of openOrders(grid)) trading.end(order);
    });
  }
}

export function gridsRoutes({ get, post }: Routes, { markets, product }: Exchange) {
  const grids = product(Grids);
  const marketRead = (name: unknown) => markets.find(name) ?? failField('market', 'Unknown market');

  get(PATH, ({ account, query }) => ({
    data: grids.running(account, marketRead(query.market)).map(gridRecord),
  }));

  post(PATH, ({ account, body }) => ({
    data: gridRecord(grids.place(account, marketRead(body.market), body)),
  }));

  post(`${PATH}/preview`, ({ body }) => ({
    data: gridPlan(body, marketRead(body.market)).preview,
  }));

  get('/v2/trade/grid/:id/orders', ({ account, params }) => ({
    data: openOrders(grids.records.get(account, params.id)).map((order) =>
      tradeOrderTradeIntoApi(orderRecord(order), order.market.name),
    ),
  }));

  post(`${PATH}/cancel`, ({ account, body }) => {
    // An id picks one grid, and the market in the body is then not read. Without an id, all
    // running grids of the account in that market are meant.
    const meant =
      body.extGridId === undefined
        ? grids.running(account, marketRead(body.market))
        : [grids.records.get(account, body.extGridId)];
    // Checked for all grids before the first is cancelled, so a refusal leaves every one as it
    // was. Running grids have open orders by definition; without an id, onlyEmpty therefore
    // refuses as soon as one is running.
    if (body.onlyEmpty === true && meant.some((grid) => openOrders(grid).length > 0)) {
      fail(422, 'The grid still has open orders');
    }
    for (const grid of meant) grids.cancel(grid);
  });
}
