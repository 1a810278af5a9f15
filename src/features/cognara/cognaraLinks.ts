/*
 * Maps link paths to two Cognara routes; `:id` fills the strategy's required `id` param.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const cognaraLinks = linkPathsMake({
  Cognara: { path: 'cognara', query: ['sessionId', 'tab'] },
  CognaraStrategy: 'cognara/strategies/:id',
});
