import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The balances that a user holds; the values are the API's own. */
export const BalanceType = { Main: 'main', Spot: 'spot', Collateral: 'margin' } as const;
export type BalanceType = EnumValue<typeof BalanceType>;

/** The captcha answer sent while the settings have the captcha switched off. */
export const EMPTY_CAPTCHA: Readonly<Record<string, never>> = Object.freeze({});

export const PIN_KEY = 'korvex.passcode';
export const BIOMETRY_KEY = 'korvex.BKey';
export const PIN_COUNT_KEY = 'korvex.number_incorrect_enter_PIN';

/** A fraction of the traded value: 0.035 %. */
export const FUTURES_TAKER_FEE = 0.00035;
export const CRYPTO_CARD_SPEND_POWER_MAX_CURRENCIES = 5;

/** Widths in points. */
export const MAX_WIDTH_OF_TABLET_FORM = 400;
export const TABLET_SCREEN_WIDTH = 600;
export const TABLET_MODAL_WIDTH = 500;

export const COUNTRY_CODE_US = 'US';
export const COUNTRY_CODE_GB = 'GB';
export const COUNTRY_CODE_TR = 'TR';

export const SYMBOL_EUR = '€';
export const SYMBOL_GBP = '£';
export const SYMBOL_TRY = '₺';
export const SYMBOL_UAH = '₴';
export const SYMBOL_USD = '$';

/** In milliseconds. */
export const POPOVER_CLOSE_DURATION = 500;
