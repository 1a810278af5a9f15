/*
 * Sets the interval or status of a recurring plan found by id, whether a bundle plan or an
 * auto-invest plan. One generic helper serves both products, so each call keeps the plan type of
 * its own store.
 */
import type { Whose } from '../../controlClient';
import type { Exchange } from '../../engine/Exchange';
import { AutoInvestPlans } from './AutoInvestPlans';
import { BundlePlans } from './BundlePlans';
import type { RecurringPlan, RecurringPlans } from './RecurringPlans';

type Change = { id: string; interval?: string; status?: string };

export function investControls({ product }: Exchange) {
  return {
    /** Sets the status or the interval of an auto-invest plan or a bundle plan. */
    'invest-plan': ({ id, interval, status }: Change, { account }: Whose) => {
      const change = <Plan extends RecurringPlan & { name: string }>(
        plans: RecurringPlans<Plan>,
      ) => {
        const plan = plans.records.get(account, id);
        if (interval) plans.intervalSet(plan, interval);
        if (status) plans.statusSet(plan, status);
      };
      // Bundle plans are tried first, with `find`; an id that is not among them is taken for an
      // auto-invest plan.
      if (product(BundlePlans).records.find(account, id)) change(product(BundlePlans));
      else change(product(AutoInvestPlans));
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof investControls> {}
}
