import type { EnumValue } from '#/shared/other/core/EnumValue';

export const BotsCompetitionParticipantStatus = {
  Active: 'active',
  Removed: 'removed',
} as const;
export type BotsCompetitionParticipantStatus = EnumValue<typeof BotsCompetitionParticipantStatus>;

export const BotType = {
  SpotGrid: 'spot_grid',
  SpotDca: 'spot_dca',
} as const;
export type BotType = EnumValue<typeof BotType>;

export const BotStatus = {
  Active: 'active',
  Pending: 'pending',
  Stopped: 'stopped',
} as const;
export type BotStatus = EnumValue<typeof BotStatus>;

export const BotCreationType = {
  Manual: 'manual',
  Ai: 'ai',
} as const;
export type BotCreationType = EnumValue<typeof BotCreationType>;

export const BotRiskLevel = {
  Conservative: 'conservative',
  Balanced: 'balanced',
  Aggressive: 'aggressive',
} as const;
export type BotRiskLevel = EnumValue<typeof BotRiskLevel>;

export const BotGridActiveOrderType = {
  Initial: 'initial',
  InitialTrigger: 'initial_trigger',
  Grid: 'grid',
  Tp: 'tp',
  Sl: 'sl',
} as const;
export type BotGridActiveOrderType = EnumValue<typeof BotGridActiveOrderType>;

export const BotDcaActiveOrderType = {
  Initial: 'initial',
  Safety: 'safety',
  Tp: 'tp',
  Sl: 'sl',
} as const;
export type BotDcaActiveOrderType = EnumValue<typeof BotDcaActiveOrderType>;

export const BotGridDistribution = {
  Even: 'even',
  Proportional: 'proportional',
} as const;
export type BotGridDistribution = EnumValue<typeof BotGridDistribution>;

export const BotWarningType = {
  Error: 'error',
  Info: 'info',
  Warning: 'warning',
} as const;
export type BotWarningType = EnumValue<typeof BotWarningType>;

export const BotDeactivatedReason = {
  ManuallyStopped: 'manually_stopped',
  TakeProfit: 'take_profit',
} as const;
export type BotDeactivatedReason = EnumValue<typeof BotDeactivatedReason>;
