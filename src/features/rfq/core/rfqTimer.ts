import { DURATION_SECOND, durationFromMinutes, durationToSeconds } from '#/shared/time/duration';
import type { RfqQuote } from './api/rfqQuote';
import { RfqTimerBucket } from './rfqEnums';

/** How long a rate stays frozen; a guest's wish lasts as long. */
const RFQ_QUOTE_TTL = durationFromMinutes(60);
const RFQ_TIMER_RED_THRESHOLD = durationFromMinutes(5);

/** Seconds left. `receivedAt` (milliseconds) and `now` (seconds) are both the device's time. */
export function rfqTimerRemaining(
  quote: Pick<RfqQuote, 'secondsRemaining'> | null | undefined,
  receivedAt: number,
  now: number,
): number {
  if (!quote || receivedAt === 0) return 0;
  return Math.max(quote.secondsRemaining - (now - receivedAt / DURATION_SECOND), 0);
}

export function rfqTimerBucket(seconds: number): RfqTimerBucket {
  const isLate = seconds < durationToSeconds(RFQ_TIMER_RED_THRESHOLD);
  return isLate ? RfqTimerBucket.Red : RfqTimerBucket.Green;
}

/** Both times are in seconds. */
export function rfqIntentIsStale(createdAt: number, now: number): boolean {
  return !Number.isFinite(createdAt) || now - createdAt >= durationToSeconds(RFQ_QUOTE_TTL);
}
