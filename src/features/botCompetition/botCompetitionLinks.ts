import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const botCompetitionLinks: LinkPaths = {
  BotCompetition: 'bots-competition',
};
