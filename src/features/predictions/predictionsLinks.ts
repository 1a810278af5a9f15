/*
 * Ties the `forecasts` path to the `Predictions` route, with `'any'` in place of a list of query
 * names.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const predictionsLinks = linkPathsMake({
  Predictions: { path: 'forecasts', query: 'any' },
});
