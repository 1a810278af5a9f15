/*
 * Turns launchpad web addresses into the app's own paths.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingSegment } from '#/shared/navigation/links/linkingPath';

export const linkingLaunchpadProjectsHandler: LinkingWebHandler = (pathname) => {
  // Split on slashes, `/launchpad/projects/abc` has `abc` at index 3, after the empty part before
  // the first slash.
  const slug = pathname.startsWith('/launchpad/projects/') && linkingSegment(pathname, 3);
  return slug ? `launchpad/details/${slug}` : undefined;
};

/**
 * Matches project paths too, so where the first answer wins, the projects handler must be asked
 * earlier.
 */
export const linkingLaunchpadHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/launchpad') ? 'launchpad' : undefined;

export const linkingExternalLaunchpadDetailsHandler = linkingExternalParamIntoPath(
  'launchpad/details',
  'slug',
);
