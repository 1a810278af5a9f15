/*
 * Maps link paths to launchpad screens; `:slug` supplies the details route's parameter.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const launchpadLinks = linkPathsMake({
  LaunchpadMain: 'launchpad',
  LaunchpadDetails: 'launchpad/details/:slug',
});
