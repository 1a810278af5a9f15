/*
 * Turns a web link to the predictions site into the app's `forecasts` route, and gives undefined
 * for other paths.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute } from '#/shared/navigation/links/linkingPath';
import { predictionsWebPathname } from '../../core/predictionsWebPathname';

export const linkingPredictionsHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  const path = predictionsWebPathname(pathname);
  if (path === undefined) return undefined;
  // Taken out because `path` in the route stands for the link's pathname, not for a query
  // parameter of that name.
  const { path: _other, ...params } = Object.fromEntries(searchParams);
  return linkingRoute('forecasts', { ...params, path });
};
