/*
 * Maps web paths within '/bots-competition' to the app's 'bots-competition' path, and leaves
 * others unclaimed.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

export const linkingBotCompetitionHandler: LinkingWebHandler = (pathname) =>
  linkingPathIsIn(pathname, '/bots-competition') ? 'bots-competition' : undefined;
