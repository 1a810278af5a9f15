/*
 * Opens the auto-invest and bundle screens. `plan` and `bundle` turn a status into a params
 * function that takes the first plan listed for it. Later changes to both products go through the
 * same 'invest-plan' control, once with an interval and once with a status.
 */
import type { Account } from '../../../exchange/engine/accounts';
import type { Exchange } from '../../../exchange/engine/Exchange';
import { AutoInvestPlans } from '../../../exchange/features/invest/AutoInvestPlans';
import { BundlePlans } from '../../../exchange/features/invest/BundlePlans';
import { RESULTS, type Stops } from '../Stop';

type Place = { account: Account; exchange: Exchange };

/**
 * plan('pause') lists the account's plans for 'pause' and returns the first one's id as
 * externalId. With an empty list, reading id throws.
 */
const plan =
  (status: string) =>
  ({ account, exchange }: Place) => ({
    externalId: exchange.product(AutoInvestPlans).list(account, status)[0]!.id,
  });

/**
 * Differs from `plan` in the product it lists and in the name of the param, bundleId.
 */
const bundle =
  (status: string) =>
  ({ account, exchange }: Place) => ({
    bundleId: exchange.product(BundlePlans).list(account, status)[0]!.id,
  });

export const stops: Stops = {
  AutoInvestDetails: [
    {
      params: plan('active'),
      // Params call the id externalId but the control takes id, hence the renaming.
      later: ({ control }, { externalId: id }) => control('invest-plan', { id, interval: '1m' }),
    },
    { label: 'paused', params: plan('pause') },
    { label: 'ended', params: plan('inactive') },
  ],
  AutoInvestLanding: { expected: RESULTS },
  AutoInvestRecommendedCurrency: { expected: RESULTS },
  AutoInvestPlanEdit: { params: plan('active') },
  AutoInvestSuccess: { params: plan('active') },
  BundlesHome: [{ expected: RESULTS }, { label: 'mine', params: { initialTab: 'myPlans' } }],
  BundlesPresetDetail: { params: { presetId: 'foundations' } },
  BundlesPlanDetail: [
    {
      params: bundle('active'),
      later: ({ control }, { bundleId: id }) => control('invest-plan', { id, status: 'pause' }),
    },
    { label: 'ended', params: bundle('inactive') },
  ],
  BundlesCreateStep1: { params: { presetId: 'big-three' } },
  BundlesCreateStep2: { params: { amount: '100', presetId: 'big-three' } },
  BundlesSuccess: { params: bundle('active') },
  BundlesEditStep1: { params: bundle('active') },
  BundlesEditStep2: { params: (place) => ({ ...bundle('active')(place), amount: '150' }) },
};
