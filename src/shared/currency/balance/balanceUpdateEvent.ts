import { balanceLockedCut } from './balanceAmount';

/** A change of the main balance, or of a hold, as the event socket tells it. */
export type BalanceUpdateEvent = {
  /** A currency, or `holdTicker` of one. */
  ticker: string;
  /** The new balance. */
  balance: string;
  /** "freezeUpdate" and "investment" mean more than a changed balance. */
  type: string;
  /** The new locked amount, with "freezeUpdate". */
  locked?: string;
  /** The amount moved to or from earning, with "investment". */
  amount?: string;
};

export function holdTicker(ticker: string): string {
  return `${ticker}-HOLD`;
}

/** The locked amount after the event. */
export function balanceUpdateLocked(
  event: BalanceUpdateEvent,
  previous: string | undefined,
): string | undefined {
  return event.type === 'freezeUpdate' ? balanceLockedCut(event.locked) : previous;
}
