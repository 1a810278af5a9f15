/** Milliseconds for which a bot's details and its curve count as fresh. */
export const BOT_STALE_TIME = 60_000;
/** Milliseconds between two readings of the bots that are shown: no socket tells of their deals. */
export const BOT_POLL_INTERVAL = 5_000;

export const SPOT_GRID_MIN_ORDERS_QUANTITY = 2;
export const SPOT_GRID_MAX_ORDERS_QUANTITY = 100;

/** These stand in when a proposal names no minimum. */
export const SPOT_GRID_MIN_INVEST_AMOUNT = 0;
export const SPOT_DCA_MIN_INVEST_AMOUNT = 0;

export const BOT_DEMO_CURRENCY = 'DUSDT';
export const BOT_DEMO_MARKET = 'DBTC_DUSDT';
/** Below it, demo tokens are offered. */
export const BOT_DEMO_MIN_BALANCE = 100;
export const BOT_DEMO_TOP_UP_AMOUNT = '1000';
