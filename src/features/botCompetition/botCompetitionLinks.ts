/*
 * Ties the link path 'bots-competition' to the BotCompetition route.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const botCompetitionLinks = linkPathsMake({
  BotCompetition: 'bots-competition',
});
