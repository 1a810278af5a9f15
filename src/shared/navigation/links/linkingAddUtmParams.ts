import { utmParams } from '#/shared/capture/core/utm';
import { linkingPathToUrl } from './linkingToUrl';

/** The route with the UTM parameters of the link that it came from. */
export function linkingAddUtmParams(route: string, source: string): string {
  const from = linkingPathToUrl(source).searchParams;
  const { pathname, search, searchParams } = linkingPathToUrl(route);
  const utm = utmParams().filter((name) => from.has(name));
  for (const name of utm) searchParams.set(name, from.get(name) ?? '');
  return pathname + (utm.length > 0 ? `?${searchParams}` : search);
}
