// Apart from their queries, since the page's own script asks for them, too.
export const BALANCES_PATH = '/v2/balances';
export const CURRENCY_RATES_PATH = '/v2/currencies/rates';
