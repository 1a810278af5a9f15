import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const botsLinks: LinkPaths = {
  BotCreate: 'trading-bot/create',
  BotDetails: 'trading-bot/details/:id',
};
