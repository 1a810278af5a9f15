/*
 * Gives two bot routes their link paths and the query parameters they take.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const botsLinks = linkPathsMake({
  BotCreate: { path: 'trading-bot/create', query: ['market', 'type'] },
  BotDetails: { path: 'trading-bot/details/:id', query: ['type'] },
});
