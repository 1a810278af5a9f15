import { balanceBonusBurnCheckMutation } from '#/features/balance/core/api/balanceBonuses';
import { actionStep } from '#/shared/action/actionStep';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { modalPresent } from '#/shared/designSystem';
import { Decimal } from '#/shared/other/decimal';
import { BalanceBonusBurnModal } from '../components/BalanceBonusBurnModal';

/** The gate before funds leave: it rejects when bonus would burn and the user doesn't accept that. */
export function useWithdrawBefore() {
  // A bonus can lie on either balance. While one of them isn't known, the exchange is asked.
  const isCollateralFree = useQueryRealtime(balanceCollateralQuery(), {
    select: (balances) => isZeroBalance(balances[CURRENCY_BONUS]?.totalAmount),
  }).data;
  const isMainFree = useQueryRealtime(balanceMainQuery(), {
    select: (balances) => isZeroBalance(balances[CURRENCY_BONUS]?.amount),
  }).data;

  const onBeforeWithdraw = async ({ amount, ticker }: { amount: string; ticker: string }) => {
    if (isCollateralFree && isMainFree) return;
    const request = mutationExecute(balanceBonusBurnCheckMutation(), { amount, ticker });
    const burned = await actionStep(request);
    if (!new Decimal(burned).isZero()) await modalPresent(BalanceBonusBurnModal, burned);
  };
  return { onBeforeWithdraw };
}
