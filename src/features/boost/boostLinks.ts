import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const boostLinks: LinkPaths = {
  TokenLanding: 'kxt',
  TokenBoost: 'kxt/dashboard',
};
