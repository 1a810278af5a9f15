/** What the chart page must know of a market. */
export type TradeChartSymbol = {
  data_status: 'streaming';
  description: string;
  exchange: string;
  format: 'price';
  full_name: string;
  has_daily: true;
  has_empty_bars: false;
  has_intraday: true;
  has_seconds: true;
  has_weekly_and_monthly: false;
  intraday_multipliers: string[];
  listed_exchange: '';
  /** The smallest step of a price, in units of 1 / `pricescale`. */
  minmov: number;
  name: string;
  pricescale: number;
  session: '24x7';
  supported_resolutions: string[];
  ticker: string;
  timezone: 'Etc/UTC';
  type: 'crypto';
  volume_precision: 2;
};
