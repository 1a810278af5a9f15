import { browserOpen } from '#/platform/browserOpen';
import { webViewOriginIsAllowed } from '../utils/webViewAllowedOrigins';
import { urlParse } from './urlParse';

/** Only the pages of a local exchange may do without encryption. */
export function linkingExternalUrlIsAllowed(url: string): boolean {
  const protocol = urlParse(url)?.protocol;
  return protocol === 'https:' || (protocol === 'http:' && webViewOriginIsAllowed(url));
}

/** Opens a secure address in the system browser; leaves anything else alone. */
export function linkingOpenExternalUrl(url: string): void {
  if (linkingExternalUrlIsAllowed(url)) browserOpen(url);
}
