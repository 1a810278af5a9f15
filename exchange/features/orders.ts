/*
 * Turns trading requests into checked order drafts and passes them to the trading engine. Prices
 * and amounts become whole ticks and steps of the market on the way in, and a value that doesn't
 * fit is refused with the name of its field. Placing, pairing and previewing share one draft
 * reader, so a preview is read by the same rules as the order itself. The remaining routes modify
 * and cancel open orders and guard positions.
 */
import type { TradeApiMode } from '#/features/markets/core/market/TradeMode';
import { TradeFormBboType } from '#/features/trade/core/order/tradeOrderEnums';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import { Side } from '#/features/trade/core/Side';
import type { Account } from '../engine/accounts';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { amountRead } from '../engine/ledger';
import { unitsDecimal, unitsFloor } from '../engine/market/units';
import type { Market } from '../engine/markets';
import { hasLimit, isStop, type OrderDraft, type OrderKind } from '../engine/trading/Order';
import type { Routes } from '../server/routes';

type Body = Record<string, unknown>;

export const MODES: TradeApiMode[] = ['spot', 'margin', 'futures'];
const KINDS: OrderKind[] = ['limit', 'market', 'stop_limit', 'stop_market'];

/** Whole ticks or steps of a value from outside; refuses what is finer. */
export function unitsRead(value: unknown, field: string, decimals: number): number {
  // With 2 decimals "1.25" becomes 125 and "1.255" is refused, so nobody's order is rounded
  // quietly.
  const read = amountRead(value, field);
  if (read.decimalPlaces() > decimals) return failField(field, `Use at most ${decimals} decimals`);
  const units = unitsFloor(read, decimals);
  // Beyond the safe integers a number can no longer hold each unit exactly, so such a value is
  // refused.
  return Number.isSafeInteger(units) ? units : failField(field, 'This is too large');
}

/** A price that may be left out: absent, empty and "0" mean none. */
function priceRead(body: Body, field: string, { moneyPrecision }: Market): number {
  // A null counts as absent too. The result 0 is the mark for "no price" in the drafts and guards.
  const value = body[field] ?? '';
  return value === '' || value === '0' ? 0 : unitsRead(value, field, moneyPrecision);
}

/** Undefined for a field that is left out. */
export function optionalChoiceRead<T extends string>(
  body: Body,
  field: string,
  choices: readonly T[],
) {
  const value = body[field];
  if (value === undefined || value === null) return undefined;
  // Returning the element found, and not the raw value, gives the result its narrow type. An empty
  // text is not absent and is refused unless it is among the choices.
  return choices.find((each) => each === value) ?? failField(field, 'Unknown value');
}

/**
 * True for a buy. There is no default side: a missing one is refused.
 */
export function sideRead({ side }: Body): boolean {
  if (side !== Side.Buy && side !== Side.Sell) failField('side', 'Choose a side');
  return side === Side.Buy;
}

/**
 * What the route decides about an order, as opposed to what the request's body says.
 */
type Terms = {
  account: Account;
  market: Market;
  mode: TradeApiMode;
  kind: OrderKind;
  /** A spot market buy that counts what it buys instead of what it spends. */
  isByStock?: boolean;
};

/**
 * Reads an order of any mode and kind. A field that has no meaning for the kind is either refused
 * or set to a neutral value, so the engine gets the same shape each time.
 */
function draftRead(body: Body, terms: Terms): OrderDraft {
  // isByStock only steers the reading and is kept out of the draft.
  const { isByStock, ...draft } = terms;
  const { market, mode, kind } = terms;
  const isBuy = sideRead(body);
  const bboRole = optionalChoiceRead(body, 'bboRole', Object.values(TradeFormBboType));
  if (bboRole && kind !== 'limit') failField('bboRole', 'Only limit orders follow the best price');
  const needsPrice = hasLimit(draft);
  // A spot market buy names the money to spend. Its amount "100" becomes a budget of 100 with an
  // amount of 0. With isByStock and a stock precision of 3, "0.5" becomes 500 steps and no budget.
  const spends = mode === 'spot' && isBuy && !needsPrice && !isByStock;
  const takeProfit = priceRead(body, 'takeProfit', market);
  const stopLoss = priceRead(body, 'stopLoss', market);
  if (mode === 'spot' && (takeProfit || stopLoss)) {
    // The error names the take profit when both were sent, otherwise the one that was given.
    failField(takeProfit ? 'takeProfit' : 'stopLoss', 'Only positions can be guarded');
  }
  // The price stays 0 for a kind without a limit and for an order that follows the best price. The
  // flags count only as a literal true, and only in the kinds or modes named beside them.
  return {
    ...draft,
    isBuy,
    amount: spends ? 0 : unitsRead(body.amount, 'amount', market.stockPrecision),
    budget: spends ? amountRead(body.amount) : undefined,
    price: needsPrice && !bboRole ? unitsRead(body.price, 'price', market.moneyPrecision) : 0,
    activation: isStop(draft)
      ? unitsRead(body.activationPrice, 'activationPrice', market.moneyPrecision)
      : 0,
    positionSide: optionalChoiceRead(body, 'positionSide', Object.values(TradePositionSide)),
    postOnly: kind === 'limit' && body.postOnly === true,
    ioc: kind === 'limit' && body.ioc === true,
    reduceOnly: mode !== 'spot' && body.reduceOnly === true,
    bboRole,
    takeProfit,
    stopLoss,
  };
}

export function ordersRoutes({ delete: remove, post }: Routes, { markets, trading }: Exchange) {
  const marketRead = (name: unknown) => markets.find(name) ?? failField('market', 'Unknown market');

  // Clients get just the id; the order itself reaches them by other ways.
  const place = (draft: OrderDraft) => ({ orderId: trading.place(draft).id });

  // Three modes times four kinds make twelve routes, and each mode adds one for a pair.
  for (const mode of MODES) {
    for (const kind of KINDS) {
      post(`/v2/trade/${mode}/${kind}`, ({ account, body }) => {
        const market = marketRead(body.market);
        return place(draftRead(body, { account, market, mode, kind }));
      });
    }

    post(`/v2/trade/${mode}/oco`, ({ account, body }) => {
      const terms = { account, market: marketRead(body.market), mode };
      // The two orders share side and amount but not the price. The copy puts the stop's limit
      // price where draftRead looks for it, while the other order keeps the body's own price.
      const stop = { ...body, price: body.stopLimitPrice };
      const { id } = trading.placePair(
        draftRead(body, { ...terms, kind: 'limit' }),
        draftRead(stop, { ...terms, kind: 'stop_limit' }),
      );
      return { id };
    });
  }

  post('/v2/trade/spot/stock_market', ({ account, body }) => {
    const terms = {
      account,
      market: marketRead(body.market),
      mode: 'spot',
      kind: 'market',
    } as const;
    // Differs from the ordinary spot market route only in that the amount of a buy is counted in
    // stock.
    return place(draftRead(body, { ...terms, isByStock: true }));
  });

  /** What a spot market order would bring now. */
  const preMatch = (account: Account, body: Body, isByStock: boolean) => {
    const market = marketRead(body.market);
    const terms = { account, market, mode: 'spot', kind: 'market', isByStock } as const;
    const { isBuy, amount, budget } = draftRead(body, terms);
    // For a buy by money the amount is 0 and the budget counts; otherwise the budget is undefined.
    const { best, money, steps } = trading.locks.estimate(
      { account, isBuy, market },
      amount,
      budget,
    );
    const stock = unitsDecimal(steps, market.stockPrecision);
    // When no step can be matched there is nothing to divide by, so the price and the slippage are
    // both 0. An average can lie between two ticks, which is why it is shown with two more
    // decimals than the market's prices.
    const price = steps === 0 ? new Decimal(0) : money.div(stock);
    const bestPrice = unitsDecimal(best, market.moneyPrecision);
    // With a best price of 100 and an average of 101 this gives 1 percent. A sale averaging 99
    // gives 1 as well, since the sign is dropped.
    const slippage = steps === 0 ? price : price.div(bestPrice).minus(1).abs().times(100);
    return {
      /** Bought or sold, and what is paid or received for it. */
      stock: stock.toFixed(),
      money: money.toFixed(),
      avgPrice: price.toDecimalPlaces(market.moneyPrecision + 2).toFixed(),
      /** Percent between the best price and the average. */
      slippage: slippage.toFixed(2),
    };
  };
  post('/v2/trade/spot/premarket', ({ account, body }) => preMatch(account, body, false));
  post('/v2/trade/spot/stock_premarket', ({ account, body }) => preMatch(account, body, true));

  post('/v2/trade/order/modify', ({ account, body }) => {
    const market = marketRead(body.market);
    // A field left out stays undefined, which is different from a value that is sent and fails to
    // be read.
    const read = (field: string, decimals: number) =>
      body[field] === undefined ? undefined : unitsRead(body[field], field, decimals);
    const edit = {
      amount: read('amount', market.stockPrecision),
      budget: body.total === undefined ? undefined : amountRead(body.total, 'total'),
      price: read('price', market.moneyPrecision),
      activation: read('activationPrice', market.moneyPrecision),
    };
    // Fields that were left out are removed altogether, so modify receives only the keys that the
    // request wants changed.
    const given = Object.entries(edit).filter(([, value]) => value !== undefined);
    trading.modify(account, Number(body.orderId), Object.fromEntries(given));
  });

  post('/v2/trade/orders/cancel_all', ({ account, body }) => {
    // Only a missing market stands for no restriction; a misspelt one is refused and does not
    // cancel orders elsewhere.
    trading.cancelAll(account, body.market === undefined ? undefined : marketRead(body.market));
  });

  remove('/v2/trade/order/:id', ({ account, params }) => {
    trading.cancel(account, Number(params.id));
  });

  remove('/v2/trade/conditional/cancel/:market/:id', ({ account, params }) => {
    const id = Number(params.id);
    // The id may be that of a pair or of a single order. For a pair, the first of its orders found
    // in this market stands for it, and the cancellation goes by that order's own id.
    const order = trading
      .orders(account, marketRead(params.market))
      .find((each) => each.pair?.id === id || each.id === id);
    trading.cancel(account, order?.id ?? fail(404, 'The order is no longer open'));
  });

  post('/v2/trade/tpsl', ({ account, body }) => {
    const market = marketRead(body.market);
    const sides = Object.values(TradePositionSide);
    // A request without a side means the one-way position.
    const positionSide =
      optionalChoiceRead(body, 'positionSide', sides) ?? TradePositionSide.OneWay;
    const position =
      trading.collateral.find({ account, market, positionSide }) ??
      fail(422, 'There is no such position');
    // Both guards are set in one call, and one that is left out is read as 0, meaning none. A
    // client that changes one of them must send the other again to keep it.
    trading.guards.set(position, {
      takeProfit: priceRead(body, 'tp', market),
      stopLoss: priceRead(body, 'sl', market),
    });
  });
}
