import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const autoInvestLinks: LinkPaths = {
  AutoInvestPlanList: { path: 'auto-invest/dashboard', alias: ['auto-invest'] },
  AutoInvestLanding: 'auto-invest/overview',
};
