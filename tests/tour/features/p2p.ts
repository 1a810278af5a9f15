/*
 * Opens the screens for buying, selling and paying. Most params are fixed samples, but two entries
 * make a real record in the exchange first, and their later step acts on that same record through
 * the id in the params.
 */
import { KX_PAY_DEMO_ID } from '../../../exchange/features/kxPay';
import { p2pPurchaseRecord } from '../../../exchange/features/p2p/orders';
import { P2pOrders } from '../../../exchange/features/p2p/P2pOrders';
import type { Lookup, Stops } from '../Stop';

const UAH = { amount: '1000', currencyFrom: 'UAH', currencyTo: 'USDT' };
/**
 * The amount is in currencyFrom, so 50 USDT are sold here. The confirm screen spreads this first
 * and then sets amount to 141, the GEL side, keeping the 50 as baseAmount; spread last, it would
 * put the 50 back.
 */
const GEL = { amount: '50', currencyFrom: 'USDT', currencyTo: 'GEL' };
const IBAN = 'GE29NB0000000101904917';

/**
 * Shared by the PIN and success screens. "as const" keeps the status the literal "open" and not
 * just a string.
 */
const payment = {
  id: KX_PAY_DEMO_ID,
  amount: '18.5',
  ticker: 'USDT',
  payee: 'Linden Coffee Roasters',
  expiresAt: 0,
  status: 'open',
} as const;

/** An order that waits for the user's payment. */
export function p2pBuy({ account, exchange }: Lookup) {
  const orders = exchange.product(P2pOrders);
  // The order names the card by a token, which therefore has to be made before the purchase.
  const requisite = { cardToken: orders.cardToken(account, '4242424242424242') };
  return orders.buy(account, { ...UAH, requisite });
}

export const stops: Stops = {
  P2P: [
    {},
    {
      label: 'crypto-buy',
      params: { amount: '1000', give: 'UAH', receive: 'BTC', type: 'crypto-buy' },
    },
  ],
  P2pAmount: [
    { params: { type: 'deposit' } },
    { label: 'withdraw', params: { fiat: 'GEL', type: 'withdraw' } },
  ],
  P2pDestination: [
    { params: { ...UAH, paymentMethod: 'card', type: 'deposit' } },
    { label: 'iban', params: { ...GEL, paymentMethod: 'bank_transfer', type: 'withdraw' } },
  ],
  P2pDepositTransfer: {
    // Each lookup of these params places a new order, and the screen gets it as a record.
    params: (lookup) => ({
      destinationKind: 'card',
      transaction: p2pPurchaseRecord(p2pBuy(lookup)),
    }),
    // Declines the very order on the screen, by the id that params returned.
    later: ({ control }, { transaction: { id } }) => control('p2p-decline', { id }),
  },
  P2pWithdrawConfirm: {
    params: {
      destinationKind: 'iban',
      name: 'Nino Lomidze',
      transaction: { ...GEL, id: '1', amount: '141', baseAmount: '50', requisite: IBAN },
    },
  },
  P2pResult: {
    params: { amount: '141', destinationKind: 'iban', ticker: 'GEL', type: 'withdraw' },
  },
  KXPay: [
    { params: { id: KX_PAY_DEMO_ID } },
    {
      label: 'paid',
      // The answer of the control call serves as the params, so it must carry the id that the
      // later step approves.
      params: ({ control }) => control('kx-pay', {}),
      later: ({ me }, { id }) => me.post(`/v2/kx-pay/${id}/approve`),
    },
  ],
  KXPayPinCode: { params: { payment } },
  KXPaySuccess: { params: { payment } },
};
