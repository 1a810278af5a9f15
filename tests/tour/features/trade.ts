/*
 * Opens the trading screens: charts, grids, orders, positions and settings. Params come from fixed
 * markets or from what the account holds in the exchange, and the later steps trade, cancel or
 * switch settings as another phone would. Entries that several screens share stand above the list
 * and are spread into it; what is written after a spread replaces its part.
 */
import { tradeOrderFromTrade } from '#/features/trade/core/order/tradeOrderFromTrade';
import { Side } from '#/features/trade/core/Side';
import { PriceAlerts } from '../../../exchange/features/tradeTools/priceAlerts';
import { orderRecord } from '../../../exchange/server/orderRecords';
import type { Lookup, Stops } from '../Stop';

const email = 'trader@korvex.test';
const market = 'BTC_USDT';

/**
 * Serves the three position screens as it is. The futures tab spreads it and then sets its own
 * params, so there only the email and the later step remain.
 */
const position = {
  email,
  // The account must hold a position. The id becomes a string, as a route param.
  params: ({ account, exchange }: Lookup) => ({
    id: String(exchange.trading.collateral.list(account)[0]!.id),
  }),
  /** Another phone adds to it. */
  later: ({ account, exchange, me }: Lookup) => {
    // This market is the position's own and hides the constant of the same name.
    const { amount, market, side } = exchange.trading.collateral.list(account)[0]!;
    // Orders in the direction of the position, so that it grows: an amount of 0.5 buys 5 more, and
    // -0.5 sells 5 more. The opposite side would shrink it. The kind of market picks the path,
    // margin for spot and futures for the rest.
    return me.post(`/v2/trade/${market.kind === 'spot' ? 'margin' : 'futures'}/market`, {
      amount: '5',
      market: market.name,
      positionSide: side,
      side: amount > 0 ? Side.Buy : Side.Sell,
    });
  },
};

/** Another phone chooses for all orders. */
const rules = {
  label: 'rules',
  email: 'two-phones@korvex.test',
  balances: { margin: { USDT: '1000' } },
  // Each value flips to another one, so every run makes a change, whatever was set before:
  // leverage 3 becomes 5, and anything else becomes 3.
  later: ({ account, exchange }: Lookup) => {
    const settings = exchange.trading.collateral.settingsOf(account);
    settings.mode = settings.mode === 'hedge' ? 'one_way' : 'hedge';
    settings.leverage = settings.leverage === 3 ? 5 : 3;
  },
};

/**
 * A bid worth 0.001 × 30000 = 30 USDT.
 */
const bidPlace = ({ me }: Lookup) =>
  me.post('/v2/trade/spot/limit', { amount: '0.001', market, price: '30000', side: Side.Buy });

export const stops: Stops = {
  Alerts: {
    // Made in the exchange for the account, so the open list of alerts has one more to show.
    later: ({ account, exchange }) =>
      exchange.product(PriceAlerts).create(account, {
        market,
        periodicity: 'once',
        price: '30000',
        type: 'dropped_below',
      }),
  },
  Chart: [{ params: { market } }, { label: 'futures', params: { market: 'BTC_PERP' } }],
  ExpandChart: { params: { market } },
  Grid: [{}, { label: 'list', email, params: { market: 'NEAR_USDT' } }],
  GridDetails: {
    email,
    // The whole grid is spread into the params, and the market is set after it, so this name holds
    // even if the record has its own.
    params: async ({ me }) => ({
      ...(await me.get('/v2/trade/grid?market=NEAR_USDT')).data[0],
      market: 'NEAR_USDT',
    }),
    // Cancels one order of the grid. Its id takes two reads: the market gives the grid's external
    // id, and that gives the orders. The grid has to have an order left.
    later: async ({ me }) => {
      const path = '/v2/trade/grid';
      const [{ externalId }] = (await me.get(`${path}?market=NEAR_USDT`)).data;
      const [order] = (await me.get(`${path}/${externalId}/orders`)).data;
      await me.delete(`/v2/trade/order/${order.orderId}`);
    },
  },
  GridPreview: {
    params: {
      market,
      orders: [
        { amount: '0.01', price: '60000', total: '600' },
        { amount: '0.01', price: '50000', total: '500' },
      ],
      upperPrice: '60000',
    },
  },
  Indicator: { params: { market } },
  IndicatorSettings: { params: { indicator: 'macd', market } },
  'Tabs/Trade': [
    { later: bidPlace },
    {
      label: 'bots',
      params: { mode: 'bots' },
      // Stops the first bot of the list, so the account needs one.
      later: async ({ me }) => {
        const [{ id }] = (await me.get('/bots')).data;
        await me.post(`/bots/${id}/stop`, { withdrawMode: 'keep' });
      },
    },
    { label: 'futures', ...position, params: { market: 'NEAR_PERP' } },
    { ...rules, params: { market: 'BTC_PERP' } },
  ],
  TradeSettings: [{}, rules],
  TradeCollateralBrackets: { params: { market: 'BTC_PERP' } },
  TradeOrderEdit: {
    email: 'bidder@korvex.test',
    balances: { spot: { USDT: '1000' } },
    // Places the order that is to be edited, worth 0.01 × 30000 = 300 USDT, against the 1000 in
    // the spot wallet. It must be placed before the list is read. The record then takes the app's
    // own conversion, so the screen gets an order of the shape it knows, with its id as a string.
    params: async ({ account, exchange, me }) => {
      await me.post('/v2/trade/spot/limit', { amount: '0.01', market, price: '30000', side: 2 });
      const order = orderRecord(exchange.trading.orders(account)[0]!);
      return { order: { ...tradeOrderFromTrade(order, { market }), id: String(order.id) } };
    },
    // Cancels the order that the screen is editing, by the id that params returned.
    later: ({ me }, { order: { id } }) => me.delete(`/v2/trade/order/${id}`),
  },
  TradePositionCloseLimit: position,
  TradePositionDetails: position,
  TradePositionTpsl: position,
};
