/*
 * Gathers the origins of three configured addresses and tests a URL against them by exact origin,
 * so a sub-domain doesn't match.
 */
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { urlParse } from '../links/urlParse';

/** Where the exchange's own pages come from. */
export function webViewAllowedOrigins(): string[] {
  const { frontend, institutional } = envServer();
  // An address without a readable origin becomes an empty array, which flatMap drops.
  return [frontend, institutional, envRegion().helpCenterUrl].flatMap(
    (address) => urlParse(address)?.origin ?? [],
  );
}

export function webViewOriginIsAllowed(url: string | undefined): boolean {
  const origin = url && urlParse(url)?.origin;
  return Boolean(origin) && webViewAllowedOrigins().includes(origin!);
}
