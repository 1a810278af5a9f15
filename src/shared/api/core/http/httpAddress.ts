/*
 * Turns an origin, a path and search parameters into one address, asking for the current server on
 * each call.
 */
import { envServer } from '#/shared/env/utils/envServer';
import type { HttpOrigin, HttpUrl } from './httpRequest';
import { httpSearchParamsIntoString } from './httpSearchParamsIntoString';

function originAddress(origin: HttpOrigin): string {
  const server = envServer();
  switch (origin) {
    case 'internal':
      return server.backend;
    case 'auth':
      return server.auth;
    case 'web':
      return server.web;
    case 'fiatService':
      return server.fiatService;
    case 'cryptoCard':
      return server.cryptoCard;
    case '__experimentalDiscovery':
      return server.discovery ?? server.backend;
  }
}

/** The whole address of a request. Paths are accepted with and without their leading "/". */
export function httpAddress({ origin = 'internal', path, searchParams }: HttpUrl): string {
  // Slashes go from both sides of the joint, so `host//` and `/v2/x` give `host/v2/x`.
  const base = originAddress(origin).replace(/\/+$/, '');
  const address = `${base}/${path.replace(/^\/+/, '')}`;
  const query = httpSearchParamsIntoString(searchParams ?? {});
  if (!query) return address;
  // A path with a query of its own is continued: `/v2/x?a=1` with `b: 2` ends in `?a=1&b=2`.
  return `${address}${address.includes('?') ? '&' : '?'}${query}`;
}
