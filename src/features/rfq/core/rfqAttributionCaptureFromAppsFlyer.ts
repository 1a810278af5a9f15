import { LiteAppMode, liteStoreActions } from '#/shared/appMode/liteStore';
import type { AppsflyerDeepLink } from '#/shared/capture/core/appsflyer';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { generalStore } from '#/shared/other/store/generalStore';
import { RfqAttributionSource } from './rfqEnums';
import { rfqStoreActions } from './store/rfqStore';

const textOf = (value: unknown) => (typeof value === 'string' ? value : null);

/** Remembers that the campaign of the offer brought the user, and shows the pro app, which has it. */
export function rfqAttributionCaptureFromAppsFlyer(result: AppsflyerDeepLink): void {
  const { deepLink: link, status } = result;
  if (status !== 'FOUND' || !link) return;
  if (link.campaign !== 'rfq' && link.deep_link_value !== 'korvex://rfq') return;

  const { features } = generalStore.getState();
  if (!features) {
    // On a first start the link is there before the exchange has said what it offers.
    const unsubscribe = generalStore.subscribe((state) => {
      if (!state.features) return;
      unsubscribe();
      rfqAttributionCaptureFromAppsFlyer(result);
    });
    return;
  }
  if (!featureIsEnabled(features.rfq)) return;

  rfqStoreActions().attributionCapture({
    afXp: textOf(link.af_xp),
    campaign: textOf(link.campaign) ?? '',
    isDeferred: link.is_deferred === true,
    mediaSource: textOf(link.media_source),
    source: RfqAttributionSource.AppsFlyer,
  });
  liteStoreActions().setAppMode(LiteAppMode.Pro);
}
