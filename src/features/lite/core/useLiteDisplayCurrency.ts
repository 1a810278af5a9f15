import { liteStore } from '#/shared/appMode/liteStore';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useStore } from '#/shared/designSystem';

/** The currency in which the lite app tells what things are worth. */
export function useLiteDisplayCurrency(): string {
  return useStore(liteStore, (state) => state.displayCurrency) ?? CURRENCY_STABLE;
}
