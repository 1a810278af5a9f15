import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const cognaraLinks: LinkPaths = {
  Cognara: 'cognara',
  CognaraStrategy: 'cognara/strategies/:id',
};
