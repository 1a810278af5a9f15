import { linkingSplitPrefix } from './linkingSplitPrefix';

/** Links are read relative to the exchange's web site; the host itself never matters. */
const LINKING_WEB_ORIGIN = 'https://korvex.com';

/** Reads a path with its query. Never throws, whatever the path holds. */
export function linkingPathToUrl(path: string): URL {
  return new URL(`${LINKING_WEB_ORIGIN}/${path.replace(/^[/\\]+/, '')}`);
}

/** The same for an app link, a bare path and a web address with that path. */
export function linkingToUrl(link: string): URL {
  return linkingPathToUrl(linkingSplitPrefix(link).path);
}
