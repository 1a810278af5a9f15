/*
 * Turns a plan as it is read into the shape in which its settings are confirmed and sent.
 */
import type { AutoInvestParams, AutoInvestPlan } from './api/autoInvestPlans';

/** A plan's settings under the names that requests and confirmations give them. */
export function autoInvestPlanParams(plan: AutoInvestPlan): AutoInvestParams | undefined {
  // The first entry holds the settings. A plan without entries gives undefined, which callers have
  // to handle.
  const [settings] = plan.investPlans;
  if (!settings) return undefined;
  const { amount, direction, giveCurrency, interval, iterationsNum, lowPrice, highPrice } =
    settings;
  // A limit or count that is null or undefined gets no key at all, while a count of 12 becomes
  // "12". The plan's name isn't carried over.
  return {
    amount,
    direction,
    giveCurrency,
    interval,
    receiveCurrency: plan.receiveCurrency,
    ...(iterationsNum != null && { iterationsNum: String(iterationsNum) }),
    ...(lowPrice != null && { lowerPrice: lowPrice }),
    ...(highPrice != null && { upperPrice: highPrice }),
  };
}
