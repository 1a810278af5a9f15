import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    GiftCardCreate: { category?: string; country?: string } | undefined;
    GiftCardAbout: { slug: string };
    GiftCardOwned: undefined;
  }
}

export const giftCardGroup: NavigationGroup = () => null;
