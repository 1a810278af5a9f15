import { browserOpen } from '#/platform/browserOpen';
import { urlParse } from './urlParse';

/** Opens a secure address in the system browser; leaves anything else alone. */
export function linkingOpenExternalUrl(url: string): void {
  if (urlParse(url)?.protocol === 'https:') browserOpen(url);
}
