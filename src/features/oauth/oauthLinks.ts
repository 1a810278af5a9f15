/*
 * Ties both routes to their link paths and the query parameters they take.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const oauthLinks = linkPathsMake({
  OAuthScopes: { path: 'auth/scopes', query: 'any' },
  OAuthApiKeyRequest: { path: 'auth/api-key', alias: ['auth/api-key/*'], query: ['partnerLink'] },
});
