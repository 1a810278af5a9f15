import type { Stops } from '../Stop';

const loan = { email: 'family@korvex.test', params: { ticker: 'USDT' } };

export const stops: Stops = {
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
