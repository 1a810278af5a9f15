/*
 * Runs the shared travel rule check for a deposit.
 */
import { TravelRuleVerification } from '../components/TravelRuleVerification';

export function DepositTravelRuleVerificationScreen() {
  return <TravelRuleVerification direction="deposit" />;
}
