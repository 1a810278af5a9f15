/*
 * Changes one entry of the dashboard's widget list and stores the result, leaving the order and
 * the other entries as they are.
 */
import type { CryptoCardDashboardWidgetType } from '../core/cryptoCardConstants';
import {
  type CryptoCardDashboardWidget,
  cryptoCardStore,
  cryptoCardStoreActions,
} from '../core/cryptoCardStore';

/** A copy of the list in which only the widget of `type` differs. */
export function cryptoCardWidgetsWith(
  widgets: CryptoCardDashboardWidget[],
  type: CryptoCardDashboardWidgetType,
  change: Partial<CryptoCardDashboardWidget>,
): CryptoCardDashboardWidget[] {
  // A `type` that isn't in the list changes nothing. The merge is shallow: a `settings` in
  // `change` replaces the old object.
  return widgets.map((widget) => (widget.type === type ? { ...widget, ...change } : widget));
}

export function cryptoCardWidgetPin(type: CryptoCardDashboardWidgetType, enabled: boolean): void {
  // Reads the list at the moment of the call, so callers needn't subscribe to the store or pass a
  // copy that may be outdated.
  const { dashboardWidgets } = cryptoCardStore.getState();
  cryptoCardStoreActions().setDashboardWidgets(
    cryptoCardWidgetsWith(dashboardWidgets, type, { enabled }),
  );
}
