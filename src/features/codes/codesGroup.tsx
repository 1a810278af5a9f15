import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Codes: { type?: string } | undefined;
    CodeActivate: { initialCode?: string } | undefined;
    CodeCurrency: undefined;
    CodeCreate: { ticker: string };
  }
}

export const codesGroup: NavigationGroup = () => null;
