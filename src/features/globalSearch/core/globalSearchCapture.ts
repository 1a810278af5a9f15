/*
 * Names the analytics events of the global search and the fields they carry, so that components
 * pass plain values and never an event name. The functions hold no state and hand straight over to
 * captureEvent.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';

export function globalSearchCaptureSuggestionClick(ticker: string): void {
  captureEvent('mobile_global_search_suggestion_click', { ticker });
}

export function globalSearchCaptureMarketClick(fields: { market: string; mode: string }): void {
  captureEvent('mobile_global_search_market_click', fields);
}

export function globalSearchCaptureQuickActionClick(action: string): void {
  captureEvent('mobile_global_search_quick_action_click', { action });
}

export function globalSearchCapturePageClick(page: string): void {
  captureEvent('mobile_global_search_page_click', { page });
}

export function globalSearchCaptureEarnClick(fields: { ticker: string }): void {
  captureEvent('mobile_global_search_earn_click', fields);
}

export function globalSearchCaptureCompetitionClick(slug: string): void {
  captureEvent('mobile_global_search_competition_click', { slug });
}

export function globalSearchCaptureHistoryClick(value: string): void {
  captureEvent('mobile_global_search_history_click', { value });
}

export function globalSearchCaptureHistoryClear(): void {
  captureEvent('mobile_global_search_history_clear');
}

/**
 * One event serves all the cut lists, and the section tells them apart: the markets pass their
 * trade mode here.
 */
export function globalSearchCaptureMarketsShowAllClick(section: string): void {
  captureEvent('mobile_global_search_show_all_click', { section });
}

/**
 * Takes no arguments, so it can be given to useShown as it is. It reuses the markets' event with a
 * fixed section.
 */
export function globalSearchCaptureSuggestionsShowAllClick(): void {
  globalSearchCaptureMarketsShowAllClick('suggestions');
}
