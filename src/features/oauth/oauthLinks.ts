import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const oauthLinks: LinkPaths = {
  OAuthScopes: 'auth/scopes',
  OAuthApiKeyRequest: { path: 'auth/api-key', alias: ['auth/api-key/*'] },
};
