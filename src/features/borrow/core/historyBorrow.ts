import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Lists all loans that the user has ever taken. */
export const HISTORY_BORROW_PATH = '/v2/trade/borrow/positions/history';

export const HistoryBorrowStatus = { Active: 'Active', Finished: 'Finished' } as const;
export type HistoryBorrowStatus = EnumValue<typeof HistoryBorrowStatus>;

/** What changed a loan. */
export const HistoryBorrowOrigin = {
  AmountChange: 0,
  Closed: 1,
  Liquidation: 2,
  PnlClaim: 3,
  FundingUpdateAsset: 4,
  FundingUpdate: 5,
  UserClaim: 6,
} as const;
export type HistoryBorrowOrigin = EnumValue<typeof HistoryBorrowOrigin>;

export type HistoryBorrowState = {
  origin: HistoryBorrowOrigin;
  /** Below zero when more was borrowed. */
  change: string;
  /** The fee that was paid with this change. */
  funding: string;
  /** Of the transfer that took the loan; there is an agreement under this id. */
  transferId?: string;
  createdAt: number;
};

/** A loan, running or finished. Times are seconds. */
export type HistoryBorrow = {
  id: string;
  ticker: string;
  status: HistoryBorrowStatus;
  /** All that was ever borrowed under it. */
  amount: string;
  paidFunding?: string;
  createdAt: number;
  finishedAt?: number | null;
  /** The newest first. */
  states: HistoryBorrowState[];
};

/** Whether more was borrowed. Any other change of the amount is a repayment. */
export function historyBorrowStateIsTake({ change, origin }: HistoryBorrowState): boolean {
  return origin === HistoryBorrowOrigin.AmountChange && change.includes('-');
}

export function historyBorrowIsLiquidated({ states }: Pick<HistoryBorrow, 'states'>): boolean {
  return states[0]?.origin === HistoryBorrowOrigin.Liquidation;
}
