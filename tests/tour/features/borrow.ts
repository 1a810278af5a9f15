import type { Stops } from '../Stop';

const loan = { email: 'family@korvex.test', params: { ticker: 'USDT' } };

export const stops: Stops = {
  BorrowActiveDetails: loan,
  BorrowConfirm: { params: { amount: '1200', ticker: 'USDT' } },
  BorrowFullyRepay: loan,
  BorrowPartiallyRepay: loan,
  InstitutionalLoan: [{ email: loan.email }, { label: 'none' }],
};
