import { pageOrigin } from '#/platform/pageOrigin';
import { httpAddress } from '#/shared/api/core/http/httpAddress';

/**
 * Sent with what the exchange counts or writes by the phone's calendar, such as a plan or a report. An
 * exchange at another origin gets none: browsers refuse a request with a header that it hasn't allowed.
 */
export function timeZoneHeaders(): Record<string, string> {
  if (!httpAddress({ path: '/' }).startsWith(`${pageOrigin()}/`)) return {};
  return { 'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone };
}
