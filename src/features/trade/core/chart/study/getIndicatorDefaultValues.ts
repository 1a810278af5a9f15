/*
 * Reads an indicator's stored settings once, without subscribing to later changes.
 */
import { chartStore } from '../../store/chartStore';
import { defaultIndicatorSettings } from '../defaultIndicatorSettings';
import type { TradeIndicator } from '../TradeIndicator';
import type { TradeIndicatorSettings } from '../TradeIndicatorSettings';

/** An indicator's settings as the user has them now. */
export function getIndicatorDefaultValues<Indicator extends TradeIndicator>(
  indicator: Indicator,
): TradeIndicatorSettings[Indicator] {
  // The fallback is for the whole indicator: stored settings that lack a field aren't filled up
  // from the defaults here.
  return chartStore.getState().indicatorSettings[indicator] ?? defaultIndicatorSettings[indicator];
}
