/*
 * Offers two currency pickers for checks, both fed by the same query. One adds the main balances
 * and a payer, for writing a check; the other lists the currencies alone, for filtering. Each
 * resolves with the chosen currency and rejects when closed.
 */
import { useBalanceAmounts } from '#/features/balance/core/useBalanceAmounts';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import type { ModalProps } from '#/shared/designSystem';
import { checkAvailableCurrenciesQuery } from '../core/api/checks';

/** Resolves with a currency in which checks are written. */
export function ChecksCurrencySelectModal({ onReject, onResolve }: ModalProps<undefined, string>) {
  // The whole query is passed on, not just its data, so `CurrencyModal` can tell loading and
  // failure from a finished list.
  const currencies = useQuery(checkAvailableCurrenciesQuery());
  const balance = useBalanceAmounts('main');
  return (
    <CurrencyModal
      balance={balance}
      currencies={currencies}
      onClose={onReject}
      onCurrencySelect={onResolve}
      payer={BALANCE_PAYERS.kx_check}
    />
  );
}

/** The same without balances, which say nothing about past checks. */
export function ChecksFilterCurrencySelectModal({
  onReject,
  onResolve,
}: ModalProps<string | undefined, string>) {
  const currencies = useQuery(checkAvailableCurrenciesQuery());
  return <CurrencyModal currencies={currencies} onClose={onReject} onCurrencySelect={onResolve} />;
}
