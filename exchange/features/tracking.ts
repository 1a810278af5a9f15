import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';

/** What the app reports. The request log keeps it for tests. */
export function trackingRoutes({ post }: Routes, { featureFlags }: Exchange) {
  post('/v2/tracking/events', () => ({ data: null }));
  post('/v2/attribution/identifiers', () => ({ data: null }));
  post('/analytics/batch', () => ({ status: 1 }));
  post('/analytics/flags', () => ({ featureFlags: Object.fromEntries(featureFlags) }));
  post('/attribution', () => ({}));
  post('/error-reports', () => ({ data: null }));
}
