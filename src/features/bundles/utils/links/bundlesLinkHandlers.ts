import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingPathIsIn,
  linkingRoute,
  linkingSegment,
} from '#/shared/navigation/links/linkingPath';

/** The halves of the first screen, by the name of their pages on the web site. */
const TABS = new Map<string | undefined, string>([
  ['my-plans', 'myPlans'],
  ['available-plans', 'availablePlans'],
]);

export const linkingBundlesHandler: LinkingWebHandler = (pathname) => {
  if (!linkingPathIsIn(pathname, '/bundles')) return undefined;
  const initialTab = TABS.get(linkingSegment(pathname, 2));
  return initialTab ? linkingRoute('bundles', { initialTab }) : 'bundles';
};
