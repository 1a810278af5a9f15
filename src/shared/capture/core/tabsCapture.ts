/*
 * Each function sends one fixed event name without parameters, so the record's `params` is null.
 * They throw while the capture runtime isn't installed.
 */
import { captureEvent } from './captureRuntime';

export function tabsMainClick(): void {
  captureEvent('mobile_tabs_main_click');
}

export function tabsMarketsClick(): void {
  captureEvent('mobile_tabs_markets_click');
}

export function tabsBuyClick(): void {
  captureEvent('mobile_tabs_buy_click');
}

export function tabsTradeClick(): void {
  captureEvent('mobile_tabs_trade_click');
}

export function tabsWalletClick(): void {
  captureEvent('mobile_tabs_wallet_click');
}
