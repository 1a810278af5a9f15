/*
 * Turns gift card web paths into paths inside the app, where undefined means that the handler
 * doesn't claim the path.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegment } from '#/shared/navigation/links/linkingPath';

export const linkingGiftCardsOverviewHandler: LinkingWebHandler = (pathname) =>
  pathname === '/gift-cards/overview' ? 'gift-card' : undefined;

export const linkingGiftCardAboutHandler: LinkingWebHandler = (pathname) => {
  // A failed prefix gives false and a missing segment a falsy slug; both end as undefined.
  const slug = pathname.startsWith('/gift-cards/all/') && linkingSegment(pathname, 3);
  return slug ? `gift-card/about/${slug}` : undefined;
};

export const linkingGiftCardCreateHandler: LinkingWebHandler = (
  pathname,
  { search, searchParams },
) => {
  // This prefix also fits '/gift-cards/all/' with a slug, which the about handler answers too.
  if (!pathname.startsWith('/gift-cards/all')) return undefined;
  if (!search) return 'gift-card';
  // An absent parameter arrives here as null.
  return linkingRoute('gift-card', {
    category: searchParams.get('category'),
    country: searchParams.get('country'),
  });
};

export const linkingGiftCardOwnedHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/gift-cards/my') ? 'gift-card/owned' : undefined;

export const linkingExternalGiftCardAboutHandler = linkingExternalParamIntoPath(
  'gift-card/about',
  'slug',
);
