/** Below the top inset. */
export const HOME_HEADER_HEIGHT = 64;

/** The first markets of the user's choice get a big card each, the others a row. */
export const HOME_MARKET_BIG_ITEMS = 2;
export const HOME_MARKET_LIST_MAX_ITEMS = 3;

/** Of the blocks that come after the first frame, so that nothing moves when they do. */
export const HOME_BANNERS_HEIGHT = 248;
export const HOME_MARKET_BIG_HEIGHT = 186;
export const HOME_MARKET_ROW_HEIGHT = 60;
export const HOME_OFFER_HEIGHT = 470;
