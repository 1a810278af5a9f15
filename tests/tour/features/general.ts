/*
 * Opens web views by fixed paths, and the page for unknown ones.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  MarketingWebView: { params: { urlOrPath: '/m/welcome' } },
  NotFound: { expected: /Page not found/ },
  WebView: { params: { path: '/terms' } },
};
