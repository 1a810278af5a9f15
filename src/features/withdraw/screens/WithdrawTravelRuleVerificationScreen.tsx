/*
 * Shows the travel rule check that deposits use, with its direction set to withdrawals.
 */
import { TravelRuleVerification } from '#/features/deposit/components/TravelRuleVerification';

export function WithdrawTravelRuleVerificationScreen() {
  return <TravelRuleVerification direction="withdraw" />;
}
