import { sharedPreferences } from './sharedPreferences';

// A phone starts the widget's configuration screen by itself. A browser opens the app with
// `?widget=BTC_USDT,ETH_USDT`: the markets that the widget shows so far, or nothing behind the "=".

const PARAM = 'widget';
const MARKET = /^[A-Z0-9]+_[A-Z0-9_]+$/;

type WidgetStart = { existingMarkets: string[] };

/** The widget's configuration, when that is what was asked for in place of the app. */
export function widgetStart(): WidgetStart | null {
  const markets = new URLSearchParams(globalThis.location?.search).get(PARAM);
  return markets === null
    ? null
    : { existingMarkets: markets.split(',').filter((name) => MARKET.test(name)) };
}

export const WidgetModule = {
  /** Gives the widget its markets and closes the configuration. */
  androidCreateWidget: (markets: { value: string }[]): void => {
    sharedPreferences.set('widget', JSON.stringify(markets));
    window.location.assign('/');
  },
};
