// What deposits and withdrawals have in common.
import type { HistoryTransactionDirection } from './historyMoneyEnums';

/** What the product behind a movement tells of it. */
export type HistoryMovementDetails = {
  /** Seconds that an open P2P deposit can be paid in. */
  invoiceTtl?: number;
  /** The other user of a quick send, and what was written to them. */
  counterpart?: string;
  message?: string;
  /** Who was paid. */
  merchant?: string;
  /** Of the card payment that this is a part of. */
  cardTransactionId?: string;
  /** What was paid, or received, in money of a country. */
  fiatAmount?: string;
  /** What the payment cost of it. */
  fiatFee?: string;
  fiatTicker?: string;
};

/** Money that entered or left the main balance. */
export type HistoryMovement = {
  id: string;
  direction: HistoryTransactionDirection;
  ticker: string;
  /** With the fee. */
  amount: string;
  fee: string;
  /** What was asked for, when only a part of it went through. */
  requestedAmount?: string;
  /** Unix time in seconds. */
  createdAt: number;
  /** The network's code. */
  network?: string;
  address?: string;
  memo?: string;
  transactionHash?: string;
  confirmations?: { actual: number; required: number };
  additionalData?: HistoryMovementDetails;
};

type Confirmed = Pick<HistoryMovement, 'confirmations'> & { status: string };

// Not used yet: for lists that mark what is still on its way.
export function historyTransactionIsPending({ confirmations, status }: Confirmed): boolean {
  if (status === 'pending' || status === 'aml_wait') return true;
  return !!confirmations && confirmations.actual < confirmations.required;
}
