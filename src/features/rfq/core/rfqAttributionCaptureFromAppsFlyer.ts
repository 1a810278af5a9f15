import type { AppsflyerDeepLink } from '#/shared/capture/core/appsflyer';

/** Remembers that a campaign of the quotes brought the user. */
export function rfqAttributionCaptureFromAppsFlyer(_result: AppsflyerDeepLink): void {}
