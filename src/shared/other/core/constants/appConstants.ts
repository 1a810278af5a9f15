import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The balances that a user holds; the values are the API's own. */
export const BalanceType = { Main: 'main', Spot: 'spot', Collateral: 'margin' } as const;
export type BalanceType = EnumValue<typeof BalanceType>;

/** The captcha answer sent while the settings have the captcha switched off. */
export const EMPTY_CAPTCHA: Readonly<Record<string, never>> = Object.freeze({});

export const PIN_KEY = 'korvex.passcode';
// Not used yet: for phones that keep the choice of finger or face among their secrets.
export const BIOMETRY_KEY = 'korvex.BKey';
export const PIN_COUNT_KEY = 'korvex.number_incorrect_enter_PIN';

// Not used yet: for futures whose fee the exchange doesn't name.
/** A fraction of the traded value: 0.035 %. */
export const FUTURES_TAKER_FEE = 0.00035;
export const CRYPTO_CARD_SPEND_POWER_MAX_CURRENCIES = 5;

// Not used yet: for forms that stand in the middle of a tablet.
/** Widths in points. */
export const MAX_WIDTH_OF_TABLET_FORM = 400;
export const TABLET_SCREEN_WIDTH = 600;
export const TABLET_MODAL_WIDTH = 500;

export const COUNTRY_CODE_US = 'US';
export const COUNTRY_CODE_GB = 'GB';
// Not used yet: for rules of one country.
export const COUNTRY_CODE_TR = 'TR';

export const SYMBOL_EUR = '€';
export const SYMBOL_GBP = '£';
export const SYMBOL_TRY = '₺';
export const SYMBOL_UAH = '₴';
export const SYMBOL_USD = '$';

// Not used yet: for what waits until a popover has closed.
/** In milliseconds. */
export const POPOVER_CLOSE_DURATION = 500;
