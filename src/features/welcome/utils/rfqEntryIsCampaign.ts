import { rfqAttributionIsFresh } from '#/features/rfq/core/rfqAttributionIsFresh';
import { rfqStore } from '#/features/rfq/core/store/rfqStore';

/** Whether a campaign for quotes has just brought the user. */
export function rfqEntryIsCampaign(): boolean {
  return rfqAttributionIsFresh(rfqStore.getState().capturedAt);
}
