import {
  KycTierCondition as Condition,
  KycTierStepType as Step,
} from '#/features/kyc/core/kycEnums';
import type { KycTier } from '#/features/kyc/core/kycTier';

export type TierOffer = Omit<KycTier, 'state' | 'steps'> & { steps: Step[] };

export const TIER_BASIC = 'global-basic';
export const TIER_CARD = 'global-zephra-non-eu';

export const TIERS: TierOffer[] = [
  {
    id: TIER_BASIC,
    title: 'Basic',
    steps: [Step.Sumsub],
    conditions: [Condition.Documents, Condition.Liveness],
    features: ['deposit', 'withdraw', 'cryptoBuy'],
  },
  {
    id: 'global-basic-fiat-eu',
    title: 'Bank transfers',
    steps: [Step.Sumsub, Step.FormA],
    conditions: [Condition.Documents, Condition.Liveness, Condition.Questionnaire],
    features: ['deposit', 'withdraw', 'cryptoBuy', 'fiat'],
    payments: [
      { name: 'Bank transfer', ticker: 'EUR', dailyLimit: '50000' },
      { name: 'Bank card', ticker: 'EUR', dailyLimit: '5000' },
    ],
  },
  {
    id: TIER_CARD,
    title: 'Payment card',
    steps: [Step.Sumsub],
    conditions: [Condition.Documents, Condition.Liveness, Condition.Data],
    features: ['cryptoCard'],
  },
  {
    id: 'global-qes',
    title: 'Electronic signature',
    steps: [],
    conditions: [Condition.Approved, Condition.NFC, Condition.Qes],
    features: ['euServices'],
  },
];
