/*
 * Gives two token screens link paths, both under 'kxt'.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const boostLinks = linkPathsMake({
  TokenLanding: 'kxt',
  TokenBoost: 'kxt/dashboard',
});
