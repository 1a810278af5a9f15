import type { WebViewRequest } from '#/platform/WebView';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { urlParse } from '../links/urlParse';

export const WebViewNavigationDecision = {
  Allow: 'allow',
  Block: 'block',
  External: 'external',
} as const;
export type WebViewNavigationDecision = EnumValue<typeof WebViewNavigationDecision>;

type WebViewNavigationContext = {
  currentUrl?: string;
  knownOrigins: readonly string[];
  shouldKeepUnknownOriginsInApp?: boolean;
  /** What the view was opened with. */
  sourceUrl: string;
};

const { Allow, Block, External } = WebViewNavigationDecision;

/** Sites see these as parts of a step that began inside the app. */
const KEPT_TYPES = ['backforward', 'formresubmit', 'formsubmit'];

/** On the site of a known origin, or on one of its sub-domains. */
export function webViewIsWithin(url: URL, knownOrigins: readonly string[]): boolean {
  return knownOrigins.some((origin) => {
    const known = new URL(origin);
    return (
      url.protocol === known.protocol &&
      url.port === known.port &&
      (url.hostname === known.hostname || url.hostname.endsWith(`.${known.hostname}`))
    );
  });
}

/** Decides whether a page may lead a web view to another one. */
export function webViewNavigationResolve(
  { url: address, navigationType, isTopFrame }: WebViewRequest,
  context: WebViewNavigationContext,
): WebViewNavigationDecision {
  const { currentUrl, knownOrigins, shouldKeepUnknownOriginsInApp, sourceUrl } = context;
  if (!isTopFrame) return Allow;

  const url = urlParse(address);
  if (!url) return Block;
  if (['about:', 'mailto:', 'tel:'].includes(url.protocol)) return Allow;
  // In development the exchange's own pages come without encryption.
  if (webViewIsWithin(url, knownOrigins)) return Allow;
  if (url.protocol !== 'https:') return Block;

  const isSameSite = [sourceUrl, currentUrl].some(
    (known) => known && urlParse(known)?.origin === url.origin,
  );
  const isKept = shouldKeepUnknownOriginsInApp || KEPT_TYPES.includes(navigationType);
  return isSameSite || isKept ? Allow : External;
}
