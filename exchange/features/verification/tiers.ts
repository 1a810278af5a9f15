/*
 * Lists the verification levels on offer as plain data and translates their names. Each entry
 * names the steps to hand in, its conditions and its features, and some add payment methods with
 * daily limits. `tierIn` takes a tier, whose progress it carries along untouched, and gives a copy
 * with title and payment names in the asked language.
 */
import {
  KycTierCondition as Condition,
  KycTierStepType as Step,
} from '#/features/kyc/core/kycEnums';
import type { KycTier } from '#/features/kyc/core/kycTier';
import type { Language, Phrase } from '../../engine/languages';

/**
 * An offer has no `state`, and its steps are bare step types.
 */
export type TierOffer = Omit<KycTier, 'state' | 'steps'> & { steps: Step[] };

export const TIER_BASIC = 'global-basic';
export const TIER_BANK = 'global-basic-fiat-eu';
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
    id: TIER_BANK,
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

/**
 * The match is exact, so 'Bank transfer' and 'Bank transfers' need an entry each.
 */
const NAMES: Phrase[] = [
  { en: 'Basic', uk: 'Базовий', zh: '基础' },
  { en: 'Bank transfers', uk: 'Банківські перекази', zh: '银行转账' },
  { en: 'Payment card', uk: 'Платіжна картка', zh: '支付卡' },
  { en: 'Electronic signature', uk: 'Електронний підпис', zh: '电子签名' },
  { en: 'Bank transfer', uk: 'Банківський переказ', zh: '银行转账' },
  { en: 'Bank card', uk: 'Банківська картка', zh: '银行卡' },
];

/** The app shows these names as they come. */
export function tierIn<Tier extends Pick<KycTier, 'payments' | 'title'>>(
  language: Language,
  tier: Tier,
): Tier {
  // The English text is the key. A name reworded in `TIERS` alone loses its translation without an
  // error, because an unmatched name comes back as it was given.
  const say = (name: string) => NAMES.find(({ en }) => en === name)?.[language] ?? name;
  const payments = tier.payments?.map((payment) => ({ ...payment, name: say(payment.name) }));
  // A tier without payments still gets the key, holding undefined.
  return { ...tier, title: say(tier.title), payments };
}
