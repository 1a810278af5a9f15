import { usePlatformPayBeneficiary } from '#/features/payment/core/api/platformPay';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { paymentDepositMutation } from './api/fiatDeposits';

type PlatformPayDeposit = { amount: string; provider: string; ticker: string };

/** Gives the function that shows the payment sheet and sends the deposit. It tells the user nothing. */
export function usePlatformPayDeposit() {
  const beneficiaryAsk = usePlatformPayBeneficiary();
  return async ({ amount, provider, ticker }: PlatformPayDeposit) =>
    mutationExecute(paymentDepositMutation(), {
      amount,
      beneficiary: await beneficiaryAsk({ amount, ticker }),
      paymentMethod: provider,
    });
}
