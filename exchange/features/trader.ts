import { Side } from '#/features/trade/core/Side';
import type { Account } from '../engine/accounts';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { unitsFloor, unitsText } from '../engine/market/units';
import type { Seeding } from '../engine/seeding';
import { Grids } from './tradeTools/grids';

function positionOpen({ markets, trading }: Exchange, account: Account): void {
  const market = markets.find('NEAR_PERP')!;
  const price = trading.collateral.mark(market);
  trading.place({
    account,
    market,
    mode: 'futures',
    kind: 'market',
    isBuy: true,
    amount: unitsFloor(new Decimal(1200), market.stockPrecision),
    takeProfit: Math.round(price * 1.25),
    stopLoss: Math.round(price * 0.85),
  });
}

function gridPlace({ markets, product, trading }: Exchange, account: Account): void {
  const market = markets.find('NEAR_USDT')!;
  const below = (share: number) =>
    unitsText(Math.round(trading.collateral.mark(market) * share), market.moneyPrecision);
  product(Grids).place(account, market, {
    amount: '50',
    gridMode: 'arithmetic',
    gridSize: 5,
    lowerPrice: below(0.8),
    marketType: 'spot',
    side: Side.Buy,
    upperPrice: below(0.92),
  });
}

/**
 * `trader@korvex.test` holds a guarded long futures position and a spot grid of buys, from the
 * first sign-in on: a market on which something hangs lives through every minute that the clock
 * jumps, which would cost all other tests ten seconds for a month.
 */
export function traderSeed(exchange: Exchange, seed: Seeding): void {
  const account = seed.account('trader', { margin: { USDT: '5000' }, spot: { USDT: '2000' } });
  const stop = exchange.sessions.started.listen(({ owner }) => {
    if (owner !== account) return;
    stop();
    positionOpen(exchange, account);
    gridPlace(exchange, account);
  });
}
