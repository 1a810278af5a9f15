/*
 * Reuses the history's currency filter with a modal for checks, which is loaded on demand and
 * which callers can't replace, since SelectModal is left out of the props.
 */
import type { ComponentProps } from 'react';
import { HistoryFilterCurrency } from '#/features/history/components/historyFilters';
import { modalLazy } from '#/shared/designSystem';

const ChecksFilterCurrencySelectModal = modalLazy(() =>
  import('../checkCurrencyModals').then((m) => m.ChecksFilterCurrencySelectModal),
);

/** Offers the currencies in which checks are written. */
export function ChecksFilterCurrency(
  props: Omit<ComponentProps<typeof HistoryFilterCurrency>, 'SelectModal'>,
) {
  return <HistoryFilterCurrency {...props} SelectModal={ChecksFilterCurrencySelectModal} />;
}
