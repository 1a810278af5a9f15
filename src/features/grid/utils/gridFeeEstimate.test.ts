/** @jest-environment node */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TradeSideExtended } from '#/features/trade/core/position/TradeSideExtended';
import { tradeFormFeeEstimateFormat } from '#/features/trade/utils/orderForm/tradeFormFeeEstimateFormat';
import { Decimal } from '#/shared/other/decimal';
import { testExchangeStart } from '../../../../exchange/testExchange';
import { type GridFormValues, GridMode, getGridParamsFromState } from '../core/gridModel';
import { gridFeeEstimate } from './gridFeeEstimate';

const { Buy, Sell } = TradeSideExtended;

// Ten coins in five orders, at 90 to 110.
test.each([
  ['that waits', TradeMode.Futures, Buy, true, '80', '≈ 0.1 USDT', '0.1'],
  ['that is sold in part at once', TradeMode.Spot, Sell, false, '99', 'up to 1.045 USDT', '1.026'],
])(
  'the fee of a grid %s is that of all its orders',
  async (_, mode, side, postOnly, bid, told, taken) => {
    // Estimate and charge come from the same simulated exchange, so the test compares the figure
    // told to the user with the fees that the executions carry.
    const { control, exchange, signIn } = await testExchangeStart();
    const me = await signIn('grids@korvex.test', { margin: { USDT: '9000' }, spot: { LTC: '90' } });
    const market = mode === TradeMode.Spot ? 'LTC_USDT' : 'LTC_PERP';
    // Asks at 120 lie above the range in both cases. A bid of 80 lies below it, so the buying grid
    // waits in full, while a bid of 99 takes the sell orders at 90 and 95 at once.
    await control('book', { market, book: { asks: [['120', '90']], bids: [[bid, '90']] } });
    const range = { amount: '10', gridSize: '5', lowerPrice: '90', upperPrice: '110' };
    const state = { ...range, gridMode: GridMode.Arithmetic, postOnly } as GridFormValues;
    const grid = getGridParamsFromState({ market, mode, side, state });
    const meta = { market, moneyTicker: 'USDT', stockTicker: 'LTC' } as MarketMeta;
    const rates = await me.get(`/v2/trade/settings/${market}`);
    // For the sale the range counts as 99 to 110, so ten coins at a mean of 104.5 make 1045, and
    // 0.1% of that is 1.045. The real deals make 4 × 99 + 2 × (100 + 105 + 110) = 1026, hence
    // 1.026.
    const fee = gridFeeEstimate({ grid, market: meta, mode, side }, rates, [[bid, '90']]);
    expect(tradeFormFeeEstimateFormat(fee)).toBe(told);

    await me.post('/v2/trade/grid', grid);
    const type = side === Buy ? ('sell' as const) : ('buy' as const);
    // Only orders still waiting need a counterparty: all five when buying, from the highest down
    // as a falling price meets them, but three when selling, since two were filled on placement.
    const prices = side === Buy ? ['110', '105', '100', '95', '90'] : ['100', '105', '110'];
    await control('deals', {
      market,
      deals: prices.map((price) => ({ amount: '2', price, type })),
    });
    // Executions are narrowed to this account before their fees are added up.
    const deals = exchange.trading.executions.filter(({ order }) => order.account === me.account);
    expect(Decimal.sum(...deals.map((deal) => deal.fee)).toFixed()).toBe(taken);
  },
);
