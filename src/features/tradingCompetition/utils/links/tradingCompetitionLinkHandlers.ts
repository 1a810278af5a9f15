/*
 * Turns web site paths into the app's own link paths for the list and the details. A web handler
 * answers undefined for a path that isn't its own.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingRoute,
  linkingSegment,
  linkingSegmentValue,
} from '#/shared/navigation/links/linkingPath';

export const linkingTradingCompetitionLandingHandler: LinkingWebHandler = (pathname) =>
  pathname === '/trading-competition' ? 'trading-competition?type=active' : undefined;

/**
 * `/trading-competition/overview/finished` gives the type `finished`, which the list screen shows
 * as its ended tab.
 */
export const linkingTradingCompetitionOverviewHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/trading-competition/overview')
    ? linkingRoute('trading-competition', { type: linkingSegmentValue(pathname, 3) })
    : undefined;

/**
 * `/trading-competition/spring` becomes `trading-competition/details/spring`. An overview path has
 * the same beginning and would give the slug `overview`, so the overview handler has to be asked
 * before this one.
 */
export const linkingTradingCompetitionDetailsHandler: LinkingWebHandler = (pathname) => {
  const slug = pathname.startsWith('/trading-competition/') && linkingSegment(pathname, 2);
  return slug ? `trading-competition/details/${slug}` : undefined;
};

export const linkingExternalTradingCompetitionDetailsHandler = linkingExternalParamIntoPath(
  'trading-competition/details',
  'slug',
);
