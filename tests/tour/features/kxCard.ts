import type { Stops } from '../Stop';

const sent = { params: { amount: '100', ticker: 'USDT' } };

export const stops: Stops = {
  KxCardMain: [{}, { label: 'none', email: 'family@korvex.test' }],
  KxCardSuccessTransfer: sent,
  KxCardSuccessWithdraw: sent,
};
