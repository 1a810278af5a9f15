import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const cognaraLinks: LinkPaths = {
  Cognara: { path: 'cognara', query: ['sessionId', 'tab'] },
  CognaraStrategy: 'cognara/strategies/:id',
};
