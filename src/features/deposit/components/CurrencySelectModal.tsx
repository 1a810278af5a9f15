import type { BalanceViewType } from '#/features/balance/core/balanceView';
import { useBalanceAmounts } from '#/features/balance/core/useBalanceAmounts';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import type { ModalProps } from '#/shared/designSystem';

/** Resolves with the ticker of any currency; `balance` names the amounts to show beside them. */
export function CurrencySelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ balance?: BalanceViewType }, string>) {
  const balance = useBalanceAmounts(payload.balance);
  return <CurrencyModal balance={balance} onClose={onReject} onCurrencySelect={onResolve} />;
}
