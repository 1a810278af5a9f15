/*
 * Checks whether a campaign link is remembered at once, later or not at all. Each test starts
 * without an attribution and with the features still unknown, feeds in a made-up link, and reads
 * the outcome through `rfqAttributionParams`.
 */
import type { AppsflyerDeepLink } from '#/shared/capture/core/appsflyer';
import { featureCacheUpdate } from '#/shared/other/features/featureCacheUpdate';
import { generalStore } from '#/shared/other/store/generalStore';
import { rfqAttributionCaptureFromAppsFlyer } from './rfqAttributionCaptureFromAppsFlyer';
import { rfqAttributionParams, rfqStoreActions } from './store/rfqStore';

const link = (deepLink: object) => ({ status: 'FOUND', deepLink }) as AppsflyerDeepLink;

// Both stores outlive a test; features left from the one before would have the next link handled
// without waiting.
beforeEach(() => {
  rfqStoreActions().sessionClear();
  generalStore.setState({ features: undefined });
});

test.each([
  ['enabled', { source: 'apps_flyer' }],
  ['disabled', undefined],
] as const)('a link that comes before the features waits for them: %s', (rfq, params) => {
  // `af_xp` is a number here and so is kept as null, and the missing campaign becomes an empty
  // text. Both drop out of the params, which leaves `source` alone.
  rfqAttributionCaptureFromAppsFlyer(link({ af_xp: 7, deep_link_value: 'korvex://rfq' }));
  expect(rfqAttributionParams()).toBeUndefined();
  featureCacheUpdate({ rfq });
  expect(rfqAttributionParams()).toEqual(params);
});

test('another campaign’s link is none of the offer’s', () => {
  featureCacheUpdate({ rfq: 'enabled' });
  // The campaign is compared exactly, so `RFQ` in capitals doesn't pass for `rfq`.
  rfqAttributionCaptureFromAppsFlyer(link({ campaign: 'RFQ', deep_link_value: 'korvex://earn' }));
  expect(rfqAttributionParams()).toBeUndefined();
});
