import { pressed, type Roads, type Walker } from '../Road';

const BALANCES = { spot: { BTC: '0.05', USDT: '1000' } };
const tourLeave = pressed('TooltipClose');

async function pricesHold({ session }: Walker): Promise<void> {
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
  return async (walker: Walker) => {
    await pricesHold(walker);
    await walker.page.request.post(`/v2/trade/${type}`, { data: { side: 2, ...order } });
    return path;
  };
}

async function spotStart(walker: Walker): Promise<string> {
  await pricesHold(walker);
  return '/trade/BTC_USDT';
}

export const roads: Roads = {
  'limit order': {
    start: spotStart,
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
    start: spotStart,
    balances: BALANCES,
    steps: [
      { before: tourLeave, press: 'TradeFormTypeSelect' },
      'TradeFormTypeOption/market',
      { type: { 'Trade/From/amount': '100' }, press: 'Trade/Form/submit/buy' },
      'TradeFormConfirm',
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
  position: {
    start: afterOrder('/trade/LTC_PERP?tab=positions', 'futures/market', {
      market: 'LTC_PERP',
      amount: '10',
    }),
    balances: { margin: { USDT: '1000' } },
    steps: [
      { before: tourLeave, press: 'PositionTpsl' },
      { type: { 'Tpsl/tp': '150', 'Tpsl/sl': '80' }, press: 'TradePositionTpsl Submit' },
      'ClosePositionLimit',
      {
        type: { 'LimitClose/price': '120', 'LimitClose/amount': '5' },
        press: 'TradePositionCloseLimit Submit',
      },
      'ClosePosition',
      'ClosePositionConfirm',
    ],
  },
};
