import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AffiliateProgram: { tab?: string } | undefined;
    AffiliateLanding: { o?: string } | undefined;
    AffiliatePartnership: undefined;
    AffiliateForm: { o?: string } | undefined;
  }
}

export const affiliateGroup: NavigationGroup = () => null;
