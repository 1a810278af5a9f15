/*
 * Places, edits and cancels orders on the spot and futures screens, including grids, stops and the
 * closing of positions. Every start first pins the order books with pricesHold, so the prices
 * typed in the steps keep their distance from the market. spotStart does only that, while
 * afterOrder also places an order by request, for roads about something that already exists. Both
 * return a function that yields the path to open.
 */
import { noop } from '#/shared/other/core/noop';
import { pressed, type Roads, type Walker } from '../Road';

/**
 * For the spot roads. Those on LTC_PERP put their USDT in margin instead.
 */
const BALANCES = { spot: { BTC: '0.05', USDT: '1000' } };
/**
 * Closes the tooltip ahead of a step's first press. The road with a stop needs it twice, as the
 * tooltip is there again after the order is confirmed.
 */
const tourLeave = pressed('TooltipClose');

/**
 * Prices typed below are chosen around these books. A buy of BTC at 90000 stays under the ask of
 * 100000 and so remains open to be edited or cancelled, and a stop at 110000 is not reached. On
 * LTC_PERP the guards at 150 and 80 lie on either side of the market, and a close at 120 waits
 * above the bid of 99.
 */
async function pricesHold({ session }: Walker): Promise<void> {
  // Each side gets a single level of 500, far more than any order here takes, so a market order
  // fills at one price.
  const hold = (market: string, ask: string, bid: string) =>
    session.control('book', { market, book: { asks: [[ask, '500']], bids: [[bid, '500']] } });
  await hold('BTC_USDT', '100000', '99000');
  await hold('LTC_PERP', '100', '99');
}

/** The trade screen of an account that has placed this order. */
function afterOrder(
  path: string,
  type: string,
  order: { market: string; [field: string]: unknown },
) {
  // Books are pinned before the order goes in, because a market order takes its price from them.
  return async (walker: Walker) => {
    await pricesHold(walker);
    // Sent with the cookies of the page, so it counts as the user's own order. The order is spread
    // after side, which lets a caller override that default. The response is not looked at, so a
    // refused order shows only when a later step finds nothing to press.
    await walker.page.request.post(`/v2/trade/${type}`, { data: { side: 2, ...order } });
    return path;
  };
}

/**
 * For roads that place their order through the screens. Despite the name it also serves the
 * futures market, when given that path.
 */
function spotStart(path = '/trade/BTC_USDT') {
  return async (walker: Walker) => {
    await pricesHold(walker);
    return path;
  };
}

/**
 * Buys 10 at the pinned ask of 100, a position worth 1000. Three roads share this function, and
 * each call places an order of its own. The road that closes at a price asks for 5, half of the
 * position.
 */
const positionOpen = afterOrder('/trade/LTC_PERP?tab=positions', 'futures/market', {
  market: 'LTC_PERP',
  amount: '10',
});

export const roads: Roads = {
  'limit order': {
    start: spotStart(),
    balances: BALANCES,
    steps: [
      'TooltipClose',
      {
        type: { 'Trade/Form/price': '90000', 'Trade/From/amount': '0.001' },
        press: 'Trade/Form/submit/buy',
      },
      'TradeFormConfirm',
    ],
  },
  'market order': {
    start: spotStart(),
    balances: BALANCES,
    steps: [
      { before: tourLeave, press: 'TradeFormTypeSelect' },
      'TradeFormTypeOption/market',
      { type: { 'Trade/From/amount': '100' }, press: 'Trade/Form/submit/buy' },
      'TradeFormConfirm',
    ],
  },
  'order with a stop': {
    start: spotStart(),
    balances: BALANCES,
    steps: [
      { before: pressed('TooltipClose', 'TradeFormTypeSelect'), press: 'TradeFormTypeOption/oco' },
      {
        type: {
          'Trade/Form/price': '90000',
          'Trade/Form/activationPrice': '190000',
          'Trade/Form/stopLimitPrice': '191000',
          'Trade/From/amount': '0.001',
        },
        press: 'Trade/Form/submit/buy',
      },
      'TradeFormConfirm',
      { before: tourLeave, press: 'Cancel' },
      { press: 'TradeOrderCancelConfirm', makesSure: true },
    ],
  },
  'order that waits for a price': {
    start: spotStart(),
    balances: BALANCES,
    steps: [
      {
        before: pressed('TooltipClose', 'TradeFormTypeSelect', 'TradeFormTypeOption/stop_limit'),
        type: {
          'Trade/Form/activationPrice': '110000',
          'Trade/Form/price': '111000',
          'Trade/From/amount': '0.001',
        },
        press: 'Trade/Form/submit/buy',
      },
      'TradeFormConfirm',
    ],
  },
  'order on the chart': {
    start: spotStart('/market/chart/BTC_USDT'),
    balances: BALANCES,
    steps: [
      {
        // Before the price is known, or without one, the button leads to the trade screen.
        before: ({ page }) => {
          // The chart is drawn inside an iframe, so the label with the last price has to be looked
          // up in that frame.
          const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
          // A wait that times out is swallowed, so the step goes on to its press even if the label
          // never appears.
          return chart.locator('.last .label').waitFor().catch(noop);
        },
        press: 'Chart/buy',
      },
      { type: { ChartOrderAmount: '0.001' }, press: 'Trade/Form/submit/buy' },
    ],
  },
  'grid of orders': {
    start: spotStart(),
    balances: BALANCES,
    steps: [
      {
        // This order type is picked by its description, and the grid's fields are filled in only
        // afterwards. The range of 60000 to 90000 lies wholly below the ask, so its buys stay open
        // for the steps that cancel them. Even at the top price 0.004 BTC costs 360, well within
        // the 1000 USDT.
        before: async (walker) => {
          await pressed('TooltipClose', 'TradeFormTypeSelect')(walker);
          await walker.page.getByText('Many limit orders across a price range').click();
        },
        type: {
          'Grid/lowerPrice': '60000',
          'Grid/upperPrice': '90000',
          GridSizeInput: '4',
          GridAmountInput: '0.004',
        },
        press: 'GridForm Trade/Form/submit/buy',
      },
      'GridConfirm',
      'GridCancel',
      'GridCancelConfirm',
    ],
  },
  'open order': {
    start: afterOrder('/trade/BTC_USDT', 'spot/limit', {
      market: 'BTC_USDT',
      price: '90000',
      amount: '0.001',
    }),
    balances: BALANCES,
    steps: [
      { before: tourLeave, press: 'EditOrder' },
      { type: { Price: '91000' }, press: 'TradeOrderEdit Submit' },
      'Cancel',
      'TradeOrderCancelConfirm',
    ],
  },
  'all open orders': {
    start: async (walker) => {
      const order = { market: 'BTC_USDT', price: '90000', amount: '0.001' };
      // Called only to place the first order, so its path is empty and goes unused. The second
      // call places an identical one and supplies the real path, which leaves two open orders to
      // cancel together. They tie up 180 of the 1000 USDT: twice 0.001 at 90000.
      await afterOrder('', 'spot/limit', order)(walker);
      return afterOrder('/trade/BTC_USDT', 'spot/limit', order)(walker);
    },
    balances: BALANCES,
    steps: [{ before: tourLeave, press: 'TradeOrderCancelAll' }, 'TradeOrderCancelAllConfirm'],
  },
  'new position': {
    start: spotStart('/trade/LTC_PERP'),
    balances: { margin: { USDT: '1000' } },
    steps: [
      {
        before: pressed('TooltipClose', 'TradeFormTypeSelect', 'TradeFormTypeOption/market'),
        type: { 'Trade/From/amount': '5' },
        press: 'Trade/Form/submit/buy',
      },
      'TradeFormConfirm',
    ],
  },
  'guards of a position': {
    start: positionOpen,
    balances: { margin: { USDT: '1000' } },
    steps: [
      { before: tourLeave, press: 'PositionTpsl' },
      { type: { 'Tpsl/tp': '150', 'Tpsl/sl': '80' }, press: 'TradePositionTpsl Submit' },
    ],
  },
  'position closed at a price': {
    start: positionOpen,
    balances: { margin: { USDT: '1000' } },
    steps: [
      { before: tourLeave, press: 'ClosePositionLimit' },
      {
        type: { 'LimitClose/price': '120', 'LimitClose/amount': '5' },
        press: 'TradePositionCloseLimit Submit',
      },
    ],
  },
  position: {
    start: positionOpen,
    balances: { margin: { USDT: '1000' } },
    steps: [{ before: tourLeave, press: 'ClosePosition' }, 'ClosePositionConfirm'],
  },
};
