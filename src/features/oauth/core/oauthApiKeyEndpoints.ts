// What is left of a partner's request after the user has switched endpoints off.
import type { ApiKeyEndpointGroup } from '#/features/account/core/api/apiKeys/apiKeys';

/** True for each endpoint that is off, by `oauthApiKeyEndpointKey`. */
export type OAuthApiKeyDisabled = Record<string, boolean>;

export function oauthApiKeyEndpointKey(group: string, url: string): string {
  return `${group}:${url}`;
}

export function oauthApiKeyEndpointsApplyDisabled(
  groups: ApiKeyEndpointGroup[],
  disabled: OAuthApiKeyDisabled,
): ApiKeyEndpointGroup[] {
  return groups.map((group) => ({
    ...group,
    urls: group.urls.map((endpoint) => ({
      ...endpoint,
      enable: !disabled[oauthApiKeyEndpointKey(group.name, endpoint.url)],
    })),
  }));
}

export function oauthApiKeyEndpointsIsEmpty(groups: ApiKeyEndpointGroup[]): boolean {
  return !groups.some(({ urls }) => urls.some(({ enable }) => enable));
}

/** Where an endpoint doesn't say so itself, its address does. */
export function oauthApiKeyEndpointsCanWithdraw(groups: ApiKeyEndpointGroup[]): boolean {
  return groups.some(({ urls }) =>
    urls.some(({ enable, isWithdrawal, url }) => enable && (isWithdrawal ?? /withdraw/i.test(url))),
  );
}

/** The requested groups that the user has narrowed. */
export function oauthApiKeyEndpointsRequestedOff(
  groups: ApiKeyEndpointGroup[],
  requested: string[],
): string[] {
  return groups
    .filter(({ name, urls }) => requested.includes(name) && urls.some(({ enable }) => !enable))
    .map(({ name }) => name);
}
