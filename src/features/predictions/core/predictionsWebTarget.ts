/*
 * Turns a link's parameters into a path and a query for the predictions site. The path is brought
 * under its present name, cut into page and slug, and then built anew, with the start page for
 * whatever isn't known.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { PREDICTIONS_PATH, predictionsWebPathname } from './predictionsWebPathname';

export const PredictionsPage = {
  Event: 'event',
  History: 'history',
  Positions: 'positions',
  Settings: 'settings',
} as const;
export type PredictionsPage = EnumValue<typeof PredictionsPage>;

/** Nothing for a page that the site doesn't have. */
function predictionsWebPath(page?: string, slug?: string): string | undefined {
  if (!page) return PREDICTIONS_PATH;
  if (page === PredictionsPage.Event) {
    // Encoding the decoded slug avoids escaping it twice: `btc%20up%2Fdown` becomes `btc up/down`
    // and then `btc%20up%2Fdown` again, still one segment.
    return slug ? `${PREDICTIONS_PATH}/${page}/${encodeURIComponent(slug)}` : PREDICTIONS_PATH;
  }
  const isKnown = Object.values<string>(PredictionsPage).includes(page);
  return isKnown ? `${PREDICTIONS_PATH}/${page}` : undefined;
}

function slugDecode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    // A lone `%`, as in `100%`, makes the decoding throw; the raw text is kept and is later
    // encoded to `100%25`.
    return segment;
  }
}

/** What a link's parameters open: one of the site's pages, or else its start page. */
export function predictionsWebTarget({ path, ...query }: Readonly<Record<string, string>> = {}) {
  const pathname = predictionsWebPathname(path ?? '') ?? PREDICTIONS_PATH;
  // `/forecasts/settings/more` leaves `settings/more` here; segments after the second are dropped,
  // and the bare base path gives an empty page.
  const [page, slug] = pathname.slice(PREDICTIONS_PATH.length + 1).split('/');
  return { path: predictionsWebPath(page, slug && slugDecode(slug)) ?? PREDICTIONS_PATH, query };
}
