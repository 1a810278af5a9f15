// The enumerations of the assistant's API.
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * The object gives the values and the type of the same name gives their union, so one import
 * serves both; the other enumerations here follow the same pattern. `CognaraConfig` keys
 * `riskMaxLeverage` by these values, so a level added here needs a limit there as well.
 */
export const CognaraRisk = { Low: 'low', Medium: 'medium', High: 'high' } as const;
export type CognaraRisk = EnumValue<typeof CognaraRisk>;

/**
 * `cognaraErrorIs` puts an error's code through `snakeCase` before it compares, so "MAINTENANCE"
 * matches `Maintenance`. A code added here in any other spelling would never match.
 */
export const CognaraErrorCode = {
  CardExpired: 'card_expired',
  Maintenance: 'maintenance',
  NoPerformanceData: 'no_performance_data',
  NotFound: 'not_found',
  PositionOpen: 'position_open',
  StrategyChatUnavailable: 'strategy_chat_unavailable',
  TermsNotAccepted: 'terms_not_accepted',
} as const;
export type CognaraErrorCode = EnumValue<typeof CognaraErrorCode>;

/**
 * `cognaraMessagesQuery` names the role among the fields that a message needs.
 */
export const CognaraMessageRole = { Assistant: 'assistant', User: 'user' } as const;
export type CognaraMessageRole = EnumValue<typeof CognaraMessageRole>;

/**
 * A message without a rating has null in its review, not a third value here.
 */
export const CognaraRating = { Up: 'up', Down: 'down' } as const;
export type CognaraRating = EnumValue<typeof CognaraRating>;

/**
 * Unlike the values read from answers, these go out in a request, as `sortBy`, exactly as spelled
 * here.
 */
export const CognaraTemplateSort = {
  Default: 'default',
  RecommendedCapital: 'recommended_capital',
  MinCapital: 'min_capital',
  WinRate: 'win_rate',
  EstimatedRoi: 'estimated_roi',
} as const;
export type CognaraTemplateSort = EnumValue<typeof CognaraTemplateSort>;

export const CognaraStrategyState = {
  Activating: 'activating',
  Active: 'active',
  Stopping: 'stopping',
  Stopped: 'stopped',
  Failed: 'failed',
} as const;
export type CognaraStrategyState = EnumValue<typeof CognaraStrategyState>;

export const CognaraStopReason = { Manual: 'manual', RiskLimit: 'risk_limit' } as const;
export type CognaraStopReason = EnumValue<typeof CognaraStopReason>;

/**
 * `cognaraEnumsRead` has turned both "ENTRY_NEAR" and "EntryNear" into `entry_near` by the time a
 * comparison with these is made, so the values have to stay in snake case.
 */
export const CognaraWaitingVerdict = {
  EntryNear: 'entry_near',
  EntryOnTrigger: 'entry_on_trigger',
  WaitLong: 'wait_long',
  Watching: 'watching',
} as const;
export type CognaraWaitingVerdict = EnumValue<typeof CognaraWaitingVerdict>;

/**
 * `Unknown` is an ordinary value, spelled out like the others, so code that branches on the side
 * has to provide for it.
 */
export const CognaraOrderSide = { Unknown: 'unknown', Buy: 'buy', Sell: 'sell' } as const;
export type CognaraOrderSide = EnumValue<typeof CognaraOrderSide>;

export const CognaraOrderActivationCondition = {
  Unknown: 'unknown',
  Gte: 'gte',
  Lte: 'lte',
} as const;
export type CognaraOrderActivationCondition = EnumValue<typeof CognaraOrderActivationCondition>;

export const CognaraSignalEventType = { Entry: 'entry', Exit: 'exit', Stop: 'stop' } as const;
export type CognaraSignalEventType = EnumValue<typeof CognaraSignalEventType>;

export const CognaraSignalAction = {
  Unknown: 'unknown',
  Buy: 'buy',
  Close: 'close',
  Sell: 'sell',
} as const;
export type CognaraSignalAction = EnumValue<typeof CognaraSignalAction>;

export const CognaraSignalOutcome = {
  Executed: 'executed',
  Overshoot: 'overshoot',
  Skipped: 'skipped',
  Unprotected: 'unprotected',
} as const;
export type CognaraSignalOutcome = EnumValue<typeof CognaraSignalOutcome>;

export const CognaraPositionSide = { Both: 'both', Long: 'long', Short: 'short' } as const;
export type CognaraPositionSide = EnumValue<typeof CognaraPositionSide>;

/**
 * `cognaraCapital` compares a movement's status with `Failed` in the `isDone` check that it sends
 * along with claims, increases and withdrawals.
 */
export const CognaraFundMovementStatus = {
  Completed: 'completed',
  Failed: 'failed',
  Processing: 'processing',
} as const;
export type CognaraFundMovementStatus = EnumValue<typeof CognaraFundMovementStatus>;
