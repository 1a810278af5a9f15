/*
 * Shares one account, ticker and repayment among the loan screens, while the institutional loan
 * gets a change of its loan-to-value instead.
 */
import type { Lookup, Stops } from '../Stop';

const loan = {
  email: 'family@korvex.test',
  params: { ticker: 'USDT' },
  /** A part of it is repaid. */
  later: ({ account: { email }, control }: Lookup) =>
    control('balance', { email, wallet: 'margin', ticker: 'USDT', amount: '150' }),
};

/**
 * Borrow spreads `loan` and then sets params to undefined, which drops the ticker but keeps the
 * account and the repayment.
 */
export const stops: Stops = {
  Borrow: { ...loan, params: undefined },
  BorrowActiveDetails: loan,
  BorrowConfirm: { params: { amount: '1200', ticker: 'USDT' } },
  BorrowFullyRepay: loan,
  BorrowPartiallyRepay: loan,
  InstitutionalLoan: [
    {
      email: loan.email,
      later: ({ control }) => control('credit-line-ltv', { email: loan.email, ltv: '0.86' }),
    },
    { label: 'none' },
  ],
};
