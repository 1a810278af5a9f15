/*
 * Opens the deposit and withdrawal screens, largely with constant params. The held deposit is
 * known by a shared id, while the held withdrawal is built for its stop on an account of its own.
 */
import { HELD_DEPOSIT_ID } from '../../../exchange/features/moneyRecords';
import type { Stops } from '../Stop';

const email = 'totp@korvex.test';

export const stops: Stops = {
  Deposit: [
    { params: { ticker: 'USDT' } },
    {
      label: 'memo',
      params: { ticker: 'XRP' },
      // No email is passed: this changes the network itself, not one account's view of it.
      later: ({ control }) =>
        control('network', { ticker: 'XRP', network: 'XRP', isDepositable: false }),
    },
    { label: 'fiat', params: { ticker: 'EUR' } },
    { label: 'demo', params: { ticker: 'DBTC' } },
  ],
  DepositSuccess: { params: { amount: '100', ticker: 'EUR' } },
  DepositTravelRuleVerification: { params: { id: HELD_DEPOSIT_ID } },
  DepositWebView: { params: { provider: 'EUR_ZEN', ticker: 'EUR' } },
  Withdrawal: [
    { email, params: { network: 'TRC20', ticker: 'USDT' } },
    { label: 'bank', email, params: { ticker: 'EUR' } },
    { label: 'no factor', params: { ticker: 'USDT' } },
  ],
  WithdrawSuccess: { params: { id: '1', receive: '99', ticker: 'USDT' } },
  WithdrawTravelRuleVerification: {
    email: 'traveller@korvex.test',
    balances: { main: { USDT: '100' } },
    params: ({ account, exchange: { withdrawals } }) => {
      // Takes 50 of the 100 USDT that the stop gives the account.
      const withdrawal = withdrawals.open({ account, amount: '50', ticker: 'USDT' });
      // The steps depend on each other: `hold` takes what `freeze` returns, and its result carries
      // the id.
      return { id: withdrawals.hold(withdrawals.freeze(withdrawal), 'travel_rule_frozen').id };
    },
  },
  ExpressWithdraw: { email, params: ({ control }) => control('express-token', {}) },
};
