import { urlParse } from './urlParse';

export const LINKING_PREFIX = 'korvex://';

/** What links of the app itself begin with. */
export const PREFIXES = [LINKING_PREFIX];

/** Without a prefix, the link is an address on the web. */
type LinkingSplit = { path: string; prefix: string | null };

/** A bare path, such as "/deposit" or "deposit", counts as a path of the app. */
export function linkingSplitPrefix(link: string): LinkingSplit {
  const prefix = PREFIXES.find((it) => link.startsWith(it));
  if (prefix) return { path: link.slice(prefix.length), prefix };
  if (link.startsWith('/')) return { path: link.slice(1), prefix: LINKING_PREFIX };
  const url = urlParse(link);
  return url
    ? { path: url.pathname + url.search, prefix: null }
    : { path: link, prefix: LINKING_PREFIX };
}
