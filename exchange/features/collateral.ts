/*
 * Serves the futures side of an account: margin figures, the largest possible order, leverage,
 * position mode and funding, along with live topics for positions, premiums and closing levels.
 * Everything about an account's state comes from `trading.collateral`, and settings change by
 * writing to the object that `settingsOf` returns. Requests are answered from the state at that
 * moment. The streams recompute their rows on the market's beat and keep the text last sent, to
 * tell whether anything has changed. Each stream returns its remover, which ends the listening.
 */
import { TradePositionMode } from '#/features/trade/core/position/TradePositionMode';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import { Side } from '#/features/trade/core/Side';
import type { Account } from '../engine/accounts';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { unitsDecimal, unitsFloor, unitsText } from '../engine/market/units';
import { FUNDING_PERIOD, type Market } from '../engine/markets';
import { removersJoin } from '../engine/signal';
import { LEVERAGES } from '../engine/trading/Brackets';
import { positionRecord } from '../server/orderRecords';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';

/** What the margin fraction says where there is nothing to cover. */
const UNBOUNDED = '1000000000000000000000';
const MONEY_DECIMALS = 8;
const ADL_LEVELS = 4;
/**
 * In milliseconds, the least time between two rounds of price-driven position updates.
 */
const PUSH_EVERY = 1000;

export function collateralRoutes({ get, post }: Routes, { markets, trading }: Exchange) {
  const { collateral } = trading;
  const text = (value: Decimal) => value.toDecimalPlaces(MONEY_DECIMALS).toFixed();
  // Accepts either of a market's two names, so callers needn't know which one a client uses.
  const marketRead = (name: unknown) =>
    markets.find(name) ?? markets.findTrade(name) ?? fail(404, 'Market not found');

  get('/v2/trade/margin/info', ({ account }) => {
    const { equity, free, maintenance, margin, notional } = collateral.state(account);
    // Divides by the notional, so it may only be called when that isn't zero. Equity of 500 on a
    // notional of 2000 gives '0.25'.
    const share = (value: Decimal) => text(value.div(notional));
    return {
      leverage: collateral.settingsOf(account).leverage,
      equity: text(equity),
      margin: text(margin),
      freeMargin: text(free),
      marginFraction: notional.isZero() ? UNBOUNDED : share(equity),
      mmf: notional.isZero() ? '0' : share(maintenance),
    };
  });

  get('/v2/trade/margin/max-amount', ({ account, query }) => {
    const market = marketRead(query.marketTrade ?? query.market);
    const isBuy = Number(query.side ?? Side.Buy) === Side.Buy;
    const sides = Object.values(TradePositionSide);
    const positionSide = sides.find((each) => each === query.positionSide) ?? 'one_way';
    const order = { account, market, isBuy, positionSide };
    // Apart from an explicit reduce-only order, buying on the short side or selling on the long
    // side of a hedge can only close, so the free margin plays no part.
    const isClosing =
      query.reduceOnly === 'true' || positionSide === (isBuy ? 'hedge_short' : 'hedge_long');
    if (isClosing) {
      return { amount: unitsDecimal(collateral.closable(order), market.stockPrecision).toFixed() };
    }
    // A missing, zero or unreadable price fails the comparison, and the mark price takes its
    // place.
    const price = Number(query.price) > 0 ? new Decimal(query.price!) : null;
    const unit = price ?? unitsDecimal(collateral.mark(market), market.moneyPrecision);
    // Rounded down to the market's smallest step, so the amount never costs more than the margin
    // allows: 1000 at a price of 300 with two decimals gives 3.33.
    const opening = unitsFloor(collateral.openable(order).div(unit), market.stockPrecision);
    return {
      amount: unitsDecimal(
        opening + collateral.closableLeft(order),
        market.stockPrecision,
      ).toFixed(),
    };
  });

  get('/v2/trade/margin/leverage', ({ account }) => ({
    leverage: collateral.settingsOf(account).leverage,
  }));

  post('/v2/trade/margin/leverage', ({ account, body }) => {
    const leverage = Number(body.leverage);
    if (!LEVERAGES.includes(leverage)) failField('leverage', 'Unknown leverage');
    const settings = collateral.settingsOf(account);
    const before = settings.leverage;
    // Set on trial, because `state` works out the margin from the stored settings. Every refusal
    // below has to put the old value back before it fails.
    settings.leverage = leverage;
    const { equity, maintenance, margin } = collateral.state(account);
    // More leverage puts a large position into brackets with higher maintenance rates.
    const isUncovered = maintenance.gt(0) && maintenance.gte(equity);
    // A higher leverage is refused only when maintenance reaches the equity; a lower one also when
    // the margin it requires exceeds the equity, such as 1250 against 1000. The check for
    // maintenance above 0 lets an empty account with no equity change its leverage.
    if (isUncovered || (leverage < before && margin.gt(equity))) {
      settings.leverage = before;
      failField('leverage', 'Your positions need more than this leverage leaves');
    }
  });

  get('/v2/trade/margin/position-mode', ({ account }) => ({
    mode: collateral.settingsOf(account).mode,
  }));

  post('/v2/trade/margin/position-mode', ({ account, body }) => {
    const mode = Object.values(TradePositionMode).find((each) => each === body.mode);
    // Spot positions don't stand in the way. This check precedes the one on the mode, so a busy
    // account gets 422 even for an unknown mode.
    const isBusy =
      collateral.list(account).some(({ market }) => market.kind !== 'spot') ||
      trading.orders(account).some((order) => order.mode === 'futures');
    if (isBusy) fail(422, 'Close your futures positions and orders first');
    collateral.settingsOf(account).mode = mode ?? failField('mode', 'Unknown position mode');
  });

  get('/v2/trade/collateral/funding/info/:market', ({ params }) => {
    const market = marketRead(params.market);
    // The period is kept in seconds and reported in hours.
    return {
      market: market.name,
      fundingPeriod: FUNDING_PERIOD / 3600,
      fundingRate: markets.fundingRate(market),
      maxFundingRate: '0.003',
      minFundingRate: '-0.003',
    };
  });
}

/** What open positions are worth, and how near they are to their end, as it changes. */
export function positionRoutes(
  { get }: Routes,
  { clock, markets, trading }: Exchange,
  { read, stream }: Topics,
) {
  const { collateral } = trading;

  const recordsOf = ({ account }: { account: Account }) =>
    collateral.list(account).map((each) => positionRecord(each, trading));

  read('position.query', (call) => {
    const records = recordsOf(call);
    return { records, total: records.length };
  });
  // For phones whose sockets are blocked.
  get('/v2/trade/margin/positions', recordsOf);

  stream('position', ({ account, push }) => {
    const types = { open: 1, change: 2, close: 3 };
    // The last text sent for each position, so a beat that changes nothing visible sends nothing.
    const told = new Map<number, string>();
    let toldAt = 0;
    return removersJoin([
      collateral.changed.listen(({ type, position }) => {
        if (position.account === account) {
          // Deferred until the running code has finished, so the record is built from the state
          // after the whole change and not from the middle of it.
          setImmediate(() => push([types[type], positionRecord(position, trading)]));
        }
      }),
      // Profits follow the prices.
      markets.beat.listen(() => {
        // The absolute difference matters when the clock is set back: a plain one would stay
        // negative and hold back updates until the old time came round again.
        if (Math.abs(clock.now() - toldAt) < PUSH_EVERY) return;
        toldAt = clock.now();
        for (const position of collateral.list(account)) {
          const record = positionRecord(position, trading);
          const content = JSON.stringify(record);
          if (told.get(position.id) !== content) {
            told.set(position.id, content);
            push([types.change, record]);
          }
        }
      }),
    ]);
  });

  /** The app's row: market, mark price, index price, funding rate, time of the next funding. */
  const premiumRow = (market: Market) => {
    const mark = unitsText(collateral.mark(market), market.moneyPrecision);
    const index = new Decimal(markets.rate(market.stock)).toFixed(market.moneyPrecision);
    // Rounds up to the next whole period, in milliseconds. With a period of 3600 seconds, 7300
    // gives (2 + 1) × 3600 = 10800. Exactly on a boundary it names the following one.
    const next = (Math.floor(clock.seconds() / FUNDING_PERIOD) + 1) * FUNDING_PERIOD * 1000;
    return [market.tradeName, mark, index, markets.fundingRate(market), next];
  };

  stream('premium_index', ({ params, push }) => {
    const wanted = markets.findTradeAll(params);
    const told = new Map<Market, string>();
    const tell = () => {
      // The index still points into `wanted`, since `map` keeps the order and `filter` passes the
      // original position.
      const rows = wanted.map(premiumRow).filter((row, index) => {
        const isNew = told.get(wanted[index]!) !== String(row);
        told.set(wanted[index]!, String(row));
        return isNew;
      });
      if (rows.length > 0) push(rows);
    };
    // Nothing has been told yet, so this first round sends a row for every wanted market.
    tell();
    return markets.beat.listen(tell);
  });

  stream('adl_quantile', ({ account, push }) => {
    /** How near a side of a market is to being closed for others: the more profit, the nearer. */
    const levelOf = (market: Market, isLong: boolean) => {
      const held = collateral
        .list(account)
        .find((each) => each.market === market && each.amount > 0 === isLong);
      if (!held) return 0;
      const gain = collateral.profit(held).div(collateral.margin(held)).toNumber();
      // Level 0 is left for a side without a position, so a held one starts at 1 even at a loss. A
      // profit of half the margin gives 1 + floor(2) = 3, and from three quarters up it stays at
      // 4.
      return Math.min(ADL_LEVELS, Math.max(1, 1 + Math.floor(gain * ADL_LEVELS)));
    };
    let told = '';
    const tell = () => {
      const held = new Set(collateral.list(account).map(({ market }) => market));
      const rows = [...held].map((market) => [
        market.tradeName,
        levelOf(market, true),
        levelOf(market, false),
      ]);
      // An empty list reads as '', the same as the initial `told`. Without the second condition a
      // subscriber with no positions would get no first message.
      if (String(rows) !== told || rows.length === 0) {
        told = String(rows);
        push(rows);
      }
    };
    tell();
    return markets.beat.listen(() => {
      if (collateral.list(account).length > 0) tell();
    });
  });
}
