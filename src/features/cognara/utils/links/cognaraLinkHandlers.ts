/*
 * Turns web links under `/cognara` into routes of the app. The handler declines foreign paths,
 * lets a `strategy` parameter take precedence on the main and chat pages, and otherwise maps the
 * page segment to the parameters of the main route.
 */
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingPathIsIn,
  linkingRouteCompact,
  linkingSegmentValue,
} from '#/shared/navigation/links/linkingPath';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';

type Params = { tab?: CognaraTab; sessionId?: string };

function pageParams(pathname: string, searchParams: URLSearchParams): Params | undefined {
  switch (linkingSegmentValue(pathname, 2)) {
    case undefined:
      return {};
    case 'chat':
      return { tab: CognaraTab.Chat, sessionId: linkingSegmentValue(pathname, 3) };
    case 'stopped':
      return { tab: CognaraTab.Stopped };
    case 'strategies':
      return {
        tab: searchParams.get('tab') === 'stopped' ? CognaraTab.Stopped : CognaraTab.Active,
      };
    case 'templates':
      return { tab: CognaraTab.Templates };
    default:
      return undefined;
  }
}

export const linkingCognaraHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!linkingPathIsIn(pathname, '/cognara')) return undefined;
  const page = linkingSegmentValue(pathname, 2);
  const strategy = searchParams.get('strategy');
  // An empty `strategy` counts as absent. `/cognara/chat?strategy=a/b` becomes
  // `cognara/strategies/a%2Fb`: without the encoding, the slash would add a path segment.
  if (strategy && (page === undefined || page === 'chat')) {
    return `cognara/strategies/${encodeURIComponent(strategy)}`;
  }
  const params = pageParams(pathname, searchParams);
  // An unknown page gives undefined and the link is declined, while the bare path gives an empty
  // object, which is truthy and still opens the route.
  return params && linkingRouteCompact('cognara', httpSearchParamsIntoString(params));
};
