/*
 * Checks the decisions on where a web view may go, and the building of site addresses with locales
 * and parameters. The first test is a table over the pure resolver; the second replaces the region
 * by a spy, since the locale helpers read it at each call.
 */
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import * as region from '#/shared/env/utils/envRegion';
import { checkParams } from './checkParams';
import { webViewNavigationResolve } from './webViewNavigationResolve';
import { withHelpCenterLocale } from './withHelpCenterLocale';
import { withLocale } from './withLocale';

const SITE = 'https://korvex.com';

// A sub-domain passes, but a host that merely ends in the same letters doesn't, as a dot must come
// before the known name. Port 8443 also makes it another site, and being https it goes external,
// whereas plain http is blocked.
test.each([
  ['https://m.korvex.com/a', {}, 'allow'],
  ['https://notkorvex.com/a', {}, 'external'],
  ['https://korvex.com:8443/a', {}, 'external'],
  ['http://korvex.com/a', {}, 'block'],
  ['intent://korvex.com/a', {}, 'block'],
  ['not an address', {}, 'block'],
  ['mailto:help@korvex.com', {}, 'allow'],
  ['http://anywhere.test', { isTopFrame: false }, 'allow'],
  ['https://bank.test/next', { sourceUrl: 'https://bank.test/pay' }, 'allow'],
  ['https://other.test', { sourceUrl: 'https://bank.test/pay' }, 'external'],
  ['https://other.test', { shouldKeepUnknownOriginsInApp: true }, 'allow'],
  ['https://other.test', { navigationType: 'formsubmit' as const }, 'allow'],
])('a page that leads to %s %j: %s', (url, changes, decision) => {
  const request = { url, navigationType: 'click' as const, isTopFrame: true, ...changes };
  // The changes of a row are spread over both objects, so one column can alter the request or the
  // context.
  const context = { knownOrigins: [SITE], sourceUrl: `${SITE}/terms`, ...changes };
  expect(webViewNavigationResolve(request, context)).toBe(decision);
});

test('addresses carry the site’s own names of languages, and only parameters that are set', () => {
  const regionUse = (id: EnvRegionId) =>
    jest.spyOn(region, 'envRegion').mockReturnValue(envRegionMake(id, SITE));

  regionUse(EnvRegionId.Global);
  expect(withLocale('/terms', 'uk')).toBe('/ua/terms');
  expect(withLocale('terms', 'uk')).toBe('/ua/terms');
  expect(withLocale('/terms', 'en')).toBe('/terms');
  expect(withHelpCenterLocale('/a', 'de')).toBe('/en-gb/a');
  regionUse(EnvRegionId.Australia);
  expect(withHelpCenterLocale('/a', 'en')).toBe('/en-au/a');

  expect(checkParams('otc', { link: '' }, SITE)).toBe(`${SITE}/otc`);
  expect(checkParams('/otc', { link: 'a b' }, SITE)).toBe(`${SITE}/otc?link=a%20b`);
});
