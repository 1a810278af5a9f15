import { linkingSegment } from '#/shared/navigation/links/linkingPath';
import { linkingToUrl } from '#/shared/navigation/links/linkingToUrl';
import { type AuthAttribution, AuthAttributionKind } from './AuthAttribution';

/** A parameter counts even when it is empty; only without it is the path looked at. */
function codeOf({ pathname, searchParams }: URL, name: string, path: string): string {
  const inQuery = searchParams.get(name);
  if (inQuery !== null || !pathname.startsWith(path)) return inQuery ?? '';
  try {
    return decodeURIComponent(linkingSegment(pathname, 2) ?? '');
  } catch {
    // Nobody's code reads like this.
    return '';
  }
}

/** The codes that any kind of link to the exchange carries. */
export function authAttributionsFromLink(link: string): AuthAttribution[] {
  const url = linkingToUrl(link);
  return [
    { code: codeOf(url, 'referral', '/referral/'), kind: AuthAttributionKind.Referral },
    { code: codeOf(url, 'affiliate', '/a/'), kind: AuthAttributionKind.Affiliate },
  ].filter(({ code }) => code);
}
