/*
 * Holds the campaign's constants and its two pure decisions: who sees the promotion, and whether
 * an address is the game page.
 */
import { AccountUserCategory } from '#/features/kyc/core/kycEnums';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import { urlParse } from '#/shared/navigation/links/urlParse';

export const TARNWICK_PATH = '/tarnwick';
export const TARNWICK_PAGE_TOP_COLOR = '#01173B';

/** Each country by its two-letter and its three-letter code. */
const TARNWICK_RESTRICTED_COUNTRIES: ReadonlySet<string> = new Set(
  'BD BGD ID IDN KE KEN NG NGA PAK PH PHL PK RW RWA VN VNM'.split(' '),
);

type Audience = {
  isEnabled: boolean;
  isHidden: boolean;
  isLoggedIn: boolean;
  settings: ApiSettings | undefined;
};

/**
 * A missing country becomes an empty string, which isn't in the set, so an unknown country doesn't
 * restrict anyone.
 */
const isRestricted = (country?: string | null) => TARNWICK_RESTRICTED_COUNTRIES.has(country ?? '');

export function tarnwickPromoIsVisible({ isEnabled, isHidden, isLoggedIn, settings }: Audience) {
  // These checks hold for guests and users alike. `countryCode` is tested here and the user's own
  // `country` below, so either one is enough to hide the promotion.
  if (!isEnabled || isHidden || !settings || isRestricted(settings.countryCode)) return false;
  if (!isLoggedIn) return true;
  // Someone logged in can still have a guest's settings with no user in them; the promotion stays
  // hidden until the user is there.
  const { user } = settings;
  return (
    !!user &&
    user.category !== AccountUserCategory.B2B &&
    user.mainAccountExternalId === null &&
    !isRestricted(user.country)
  );
}

/** Whether an address is the campaign's own page, in whatever language. */
export function tarnwickIsGamePage(url: string): boolean {
  // `/ua/tarnwick///` is trimmed to `/ua/tarnwick` and matches by its ending, while
  // `/tarnwick/rules` doesn't. An address that can't be parsed gives false.
  return urlParse(url)?.pathname.replace(/\/+$/, '').endsWith(TARNWICK_PATH) ?? false;
}
