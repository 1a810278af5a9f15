import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const earnLinks: LinkPaths = {
  Earn: { path: 'lending', query: ['subType', 'type'] },
  EarnOpen: { path: 'lending/open/:ticker', query: ['type'] },
};
