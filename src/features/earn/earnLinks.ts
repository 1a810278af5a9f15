import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const earnLinks: LinkPaths = {
  Earn: 'lending',
  EarnOpen: 'lending/open/:ticker',
};
