import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const predictionsLinks: LinkPaths = {
  Predictions: { path: 'forecasts', query: 'any' },
};
