/*
 * Checks the visibility rule for guests and users, and the recognition of the campaign page's
 * address. Both tables call pure functions, so no store, query or component is set up.
 */
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import { tarnwickIsGamePage, tarnwickPromoIsVisible } from './tarnwickRules';

/**
 * A user who passes every check; the cases below change one field at a time, so a failure points
 * to a single rule.
 */
const PERSON = { category: 'B2C', country: 'UA', mainAccountExternalId: null };

test.each([
  ['a guest from nowhere', false, { countryCode: null }, true],
  ['a guest from a restricted country', false, { countryCode: 'NGA' }, false],
  ['a person', true, { user: PERSON }, true],
  ['a person travelling in a restricted country', true, { countryCode: 'KE', user: PERSON }, false],
  ['a resident of a restricted country', true, { user: { ...PERSON, country: 'VN' } }, false],
  ['a business', true, { user: { ...PERSON, category: 'B2B' } }, false],
  ['a sub-account', true, { user: { ...PERSON, mainAccountExternalId: 'main' } }, false],
  ['a user whose settings are still a guest’s', true, { user: null }, false],
  ['anybody before the settings are there', false, undefined, false],
])('the promotion for %s', (_name, isLoggedIn, settings, isVisible) => {
  // The switches are held at values that let the promotion through, so the outcome depends on the
  // login state and settings alone.
  const audience = { isEnabled: true, isHidden: false, isLoggedIn };
  expect(tarnwickPromoIsVisible({ ...audience, settings: settings as ApiSettings })).toBe(
    isVisible,
  );
});

test.each([
  ['https://korvex.test/ua/tarnwick///?from=app', true],
  ['https://korvex.test/tarnwick/rules', false],
  ['tarnwick', false],
])('%s as the campaign page', (url, isGame) => {
  // The first address passes with a language prefix, extra trailing slashes and a query; a page
  // beneath the campaign's doesn't, nor does a bare word.
  expect(tarnwickIsGamePage(url)).toBe(isGame);
});
