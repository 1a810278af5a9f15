import type { Routes } from '../server/routes';

/** What the app reports. The request log keeps it for tests. */
export function trackingRoutes({ post }: Routes) {
  post('/v2/tracking/events', () => ({ data: null }));
  post('/v2/attribution/identifiers', () => ({ data: null }));
}
