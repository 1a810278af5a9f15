import { DURATION_DAY } from '#/shared/time/duration';

/** How long the offer of a campaign for quotes holds. */
const RFQ_ATTRIBUTION_WINDOW = 2 * DURATION_DAY;

export function rfqAttributionIsFresh(capturedAt: number | null): boolean {
  return capturedAt !== null && Date.now() - capturedAt < RFQ_ATTRIBUTION_WINDOW;
}
