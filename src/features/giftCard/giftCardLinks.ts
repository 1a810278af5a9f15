/*
 * Maps link paths to three gift card routes and names the query parameters they take.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const giftCardLinks = linkPathsMake({
  GiftCardCreate: { path: 'gift-card', query: ['category', 'country'] },
  GiftCardAbout: { path: 'gift-card/about/:slug', query: ['country'] },
  GiftCardOwned: 'gift-card/owned',
});
