import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';

const ID = /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;
const SESSION_ID = /^[0-9a-f]{8}-[0-9a-f]{4}-7[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;

type Event = Record<'distinct_id' | 'event' | 'timestamp' | 'uuid', unknown> & {
  properties?: Record<string, unknown>;
};

const isSound = ({ distinct_id, event, properties, timestamp, uuid }: Event) =>
  Boolean(event && distinct_id) &&
  ID.test(String(uuid)) &&
  Number.isFinite(Date.parse(String(timestamp))) &&
  SESSION_ID.test(String(properties?.$session_id)) &&
  typeof properties?.$process_person_profile === 'boolean';

/**
 * Stands in for the service that takes product events and hands out feature flags. That one would accept
 * a wrong event and drop it; here it is refused, so that somebody hears of it.
 */
export function productAnalyticsRoutes({ post }: Routes, { featureFlags }: Exchange) {
  post('/analytics/batch/', ({ body: { api_key, batch } }) => {
    if (api_key !== 'development') fail(401, 'Unknown key');
    if (!Array.isArray(batch) || !batch.every(isSound)) fail(400, 'Invalid event');
    return { status: 1 };
  });

  post('/analytics/flags/', ({ body: { distinct_id, token }, query }) => {
    if (query.v !== '2' || token !== 'development' || !distinct_id) fail(400, 'Invalid request');
    const flags = [...featureFlags].map(([key, enabled]) => [key, { key, enabled }]);
    return { flags: Object.fromEntries(flags) };
  });
}
