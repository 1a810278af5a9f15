import { browserOpen } from '#/platform/browserOpen';
import { webViewOriginIsAllowed } from '../utils/webViewAllowedOrigins';
import { urlParse } from './urlParse';

/**
 * Opens a secure address in the system browser; leaves anything else alone. Only the pages of a
 * local exchange may do without encryption.
 */
export function linkingOpenExternalUrl(url: string): void {
  const protocol = urlParse(url)?.protocol;
  const isLocal = protocol === 'http:' && webViewOriginIsAllowed(url);
  if (protocol === 'https:' || isLocal) browserOpen(url);
}
