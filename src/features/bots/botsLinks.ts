import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const botsLinks: LinkPaths = {
  BotCreate: { path: 'trading-bot/create', query: ['market', 'type'] },
  BotDetails: { path: 'trading-bot/details/:id', query: ['type'] },
};
