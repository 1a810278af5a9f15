/*
 * Gives two auto-invest screens their link paths; neither route takes parameters.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const autoInvestLinks = linkPathsMake({
  AutoInvestPlanList: { path: 'auto-invest/dashboard', alias: ['auto-invest'] },
  AutoInvestLanding: 'auto-invest/overview',
});
