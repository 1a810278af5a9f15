import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const launchpadLinks: LinkPaths = {
  LaunchpadMain: 'launchpad',
  LaunchpadDetails: 'launchpad/details/:slug',
};
