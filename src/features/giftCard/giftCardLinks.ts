import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const giftCardLinks: LinkPaths = {
  GiftCardCreate: 'gift-card',
  GiftCardAbout: 'gift-card/about/:slug',
  GiftCardOwned: 'gift-card/owned',
};
