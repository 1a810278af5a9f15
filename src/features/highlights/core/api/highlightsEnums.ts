/*
 * The vocabulary shared with the exchange: the strings in which its records name segments, slides,
 * goals, steps and the like. Each constant object stands beside a type of the same name, so code
 * writes the key while the records carry the value. A key may be renamed freely, but a changed
 * value no longer matches what the exchange sends or takes.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** How far the user has come with the exchange: what their story can tell of. */
export const HighlightsSegment = {
  Active: 'active',
  NoActivity: 'no_activity',
  NoDeposit: 'no_deposit',
  NoKyc: 'no_kyc',
} as const;
export type HighlightsSegment = EnumValue<typeof HighlightsSegment>;

/**
 * A new kind also needs its row in `SLIDE_FEATURES` and `SLIDE_FIELDS`; without one the slide
 * can't get into a story.
 */
export const HighlightsSlideKind = {
  Activity: 'activity',
  AutoInvest: 'auto_invest',
  Cover: 'cover',
  Goal: 'goal',
  Joined: 'days_with_us',
  Lending: 'crypto_lending',
  Zephra: 'zephra',
  ZephraTop: 'zephra_top_categories',
  PairQuiz: 'favourite_pair',
  Persona: 'persona',
  Potential: 'potential',
  Products: 'products',
  Referral: 'referral',
  Trade: 'trading_volume',
  Tree: 'tree',
} as const;
export type HighlightsSlideKind = EnumValue<typeof HighlightsSlideKind>;

/**
 * These travel both ways: in the body that saves the goals and in the story's share record.
 */
export const HighlightsGoal = {
  Big: 'save_up',
  Invest: 'grow_money',
  Own: 'own_goal',
  Passive: 'passive_income',
  Profit: 'profit_from_trading',
  Protect: 'protect_savings',
} as const;
export type HighlightsGoal = EnumValue<typeof HighlightsGoal>;

/** What the user may do next, on the closing tree. */
export const HighlightsStep = {
  AutoInvest: 'set_up_auto_invest',
  Bot: 'launch_trading_bot',
  Demo: 'try_demo_trading',
  Deposit: 'first_deposit',
  Invite: 'invite_friends',
  Kyc: 'pass_kyc',
  Lending: 'open_lending_plan',
  PickAssets: 'pick_assets',
  TakeProfit: 'add_take_profit_stop_loss',
  TopUp: 'top_up',
  Cognara: 'ask_cognara',
} as const;
export type HighlightsStep = EnumValue<typeof HighlightsStep>;

export const HighlightsStepState = {
  AfterVerification: 'available_after_verification',
  Available: 'available',
  Done: 'done',
} as const;
export type HighlightsStepState = EnumValue<typeof HighlightsStepState>;

export const HighlightsPersona = {
  ChartNinja: 'chart_ninja',
  CryptoClockwork: 'crypto_clockwork',
  EverydayCryptonaut: 'everyday_cryptonaut',
  ProtocolMaestro: 'protocol_maestro',
  SocialButterfly: 'crypto_social_butterfly',
  ZenLender: 'zen_lender',
} as const;
export type HighlightsPersona = EnumValue<typeof HighlightsPersona>;

/**
 * Some strings equal those of slide kinds, such as `crypto_lending`, but products have a table of
 * their own, `PRODUCT_FEATURES`.
 */
export const HighlightsProduct = {
  AutoInvest: 'auto_invest',
  Bots: 'trading_bots',
  Futures: 'futures',
  Lending: 'crypto_lending',
  Margin: 'margin',
  Zephra: 'zephra',
  Referral: 'referral',
  Spot: 'spot',
  Cognara: 'cognara',
} as const;
export type HighlightsProduct = EnumValue<typeof HighlightsProduct>;

/**
 * The value, not the slide's kind, decides which feature a `potential` slide needs.
 */
export const HighlightsPotential = {
  AutoInvest: 'auto_invest',
  Lending: 'crypto_lending',
} as const;
export type HighlightsPotential = EnumValue<typeof HighlightsPotential>;

export const HighlightsShareVariant = {
  DayOne: 'day_one',
  Stats: 'stats',
} as const;
export type HighlightsShareVariant = EnumValue<typeof HighlightsShareVariant>;
