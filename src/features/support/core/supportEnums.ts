/*
 * Names the manager tabs and the kinds of transaction that support deals with, each as a constant
 * object with a type of the same name. The transaction values leave the app as chat tags and in
 * capture events, so changing a string changes what those receive, while renaming a key doesn't.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Optional route params and the capture type are expressed in these values too.
 */
export const SupportManagerTab = { Affiliate: 'affiliate', Vip: 'vip' } as const;
export type SupportManagerTab = EnumValue<typeof SupportManagerTab>;

/** What a question to support is about; the agent sees it as a tag. */
export const SupportTransactionType = {
  AffiliatePayment: 'affiliate_payment',
  AmlCheck: 'aml_check',
  AutoInvestPlan: 'auto_invest_plan',
  AutoInvestPlanTx: 'auto_invest_plan_tx',
  Bonus: 'bonus',
  BundlesPlan: 'bundles_plan',
  BundlesPlanTx: 'bundles_plan_tx',
  Check: 'kx_check',
  Codes: 'codes',
  Cognara: 'cognara',
  Convert: 'convert',
  Deal: 'deal',
  Deposit: 'deposit',
  EarnFixed: 'earn_fixed',
  EarnFlex: 'earn_flex',
  GiftCard: 'gift_card',
  InstitutionalLoan: 'institutional_loan',
  Launchpad: 'launchpad',
  MiningReward: 'mining_reward',
  Order: 'order',
  Position: 'position',
  PositionOrder: 'position_order',
  QuickTransfer: 'quick_transfer',
  TradingBot: 'trading_bot',
  Transfer: 'transfer',
  Withdrawal: 'withdrawal',
  ZephraCard: 'zephra_card',
} as const;
export type SupportTransactionType = EnumValue<typeof SupportTransactionType>;
