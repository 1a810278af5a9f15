import { KX_PAY_DEMO_ID } from '../../../exchange/features/kxPay';
import type { Stops } from '../Stop';

const UAH = { amount: '1000', currencyFrom: 'UAH', currencyTo: 'USDT' };
const GEL = { amount: '50', currencyFrom: 'USDT', currencyTo: 'GEL' };
const IBAN = 'GE29NB0000000101904917';

const payment = {
  id: KX_PAY_DEMO_ID,
  amount: '18.5',
  ticker: 'USDT',
  payee: 'Linden Coffee Roasters',
  expiresAt: 0,
  status: 'open',
} as const;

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
    params: async ({ me }) => {
      const [open] = (await me.get('/v2/p2p/history')).data;
      return {
        destinationKind: 'card',
        transaction: (await me.get(`/v2/p2p/deposits/${open.id}`)).data,
      };
    },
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
  KXPay: { params: { id: KX_PAY_DEMO_ID } },
  KXPayPinCode: { params: { payment } },
  KXPaySuccess: { params: { payment } },
};
