import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const oauthLinks: LinkPaths = {
  OAuthScopes: { path: 'auth/scopes', query: 'any' },
  OAuthApiKeyRequest: { path: 'auth/api-key', alias: ['auth/api-key/*'], query: ['partnerLink'] },
};
