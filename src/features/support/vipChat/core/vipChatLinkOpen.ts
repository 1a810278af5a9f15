/*
 * Decides from a link's origin, prefix and protocol whether it becomes a deep link event, opens in
 * the browser or is ignored. The checks run from the most specific to the most general.
 */
import { browserOpen } from '#/platform/browserOpen';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { envServer } from '#/shared/env/utils/envServer';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { LINKING_PREFIX, PREFIXES } from '#/shared/navigation/links/linkingSplitPrefix';
import { linkingWebIsLocalized } from '#/shared/navigation/links/linkingWebCompat';
import { urlParse } from '#/shared/navigation/links/urlParse';

/**
 * The colons are needed to match `URL.protocol`. Plain `http:` is absent, so such a link opens
 * nothing unless it is one of our own.
 */
const PROTOCOLS_ALLOWED = new Set(['discord:', 'https:', 'tg:', 'viber:', 'whatsapp:']);

function sitePageLink({ pathname, search }: URL): string {
  // Drops the language segment: `/pt-br/blog/a` becomes `/blog/a`, and a bare `/pt-br` becomes
  // `/`.
  const path = linkingWebIsLocalized(pathname) ? pathname.replace(/^\/[^/]*\/?/, '/') : pathname;
  return `${LINKING_PREFIX}marketing?${httpSearchParamsIntoString({ urlOrPath: path + search })}`;
}

/** Our own links open inside the app, a few kinds of others outside it, and the rest nowhere. */
export function supportVipChatLinkOpen(link: string): void {
  const url = urlParse(link);
  // Compares whole origins, so a host that merely begins with our site's name does not match.
  const isSite = url !== undefined && url.origin === new URL(envServer().frontend).origin;
  const isOwn = isSite || PREFIXES.some((prefix) => link.startsWith(prefix));
  if (isOwn && linkingExternalCompat(link, { isLiteMode: isLiteMode() }) !== undefined) {
    eventBusEmit('deeplink', [link]);
  } else if (isSite) {
    // A page of our site without a screen in the app still stays inside, as a marketing page.
    eventBusEmit('deeplink', [sitePageLink(url)]);
  } else if (url && PROTOCOLS_ALLOWED.has(url.protocol)) {
    browserOpen(link);
  }
}
