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

/** What a warning offers besides editing the bot. */
export const BotWarningAction = {
  ManualBuy: 'manual_buy',
} as const;
export type BotWarningAction = EnumValue<typeof BotWarningAction>;

/** What a bot does with its profit. */
export const BotReinvestType = {
  ExpandRange: 'expand_range',
  Hodl: 'hodl',
  IncreaseOrderSize: 'increase_order_size',
  Off: 'off',
  ReinvestProfit: 'reinvest_profit',
} as const;
export type BotReinvestType = EnumValue<typeof BotReinvestType>;

/** Where reinvested profit goes: an end of a grid, or the orders of a DCA bot. */
export const BotDirectionType = {
  Both: 'both',
  Down: 'down',
  InitialOrder: 'initial_order',
  Proportional: 'proportional',
  SafetyOrders: 'safety_orders',
  Up: 'up',
} as const;
export type BotDirectionType = EnumValue<typeof BotDirectionType>;

export const BotStateType = {
  Create: 'create',
  Edit: 'edit',
} as const;
export type BotStateType = EnumValue<typeof BotStateType>;

/** What a stopped bot gives back. */
export const BotWithdrawMode = {
  /** Sells all of the stock first. */
  Money: 'money',
  /** Buys stock for all of the money first. */
  Stock: 'stock',
  /** Both as they are. */
  Keep: 'keep',
} as const;
export type BotWithdrawMode = EnumValue<typeof BotWithdrawMode>;

/** How long a proposed strategy is meant to run: up to a week, up to a month, or longer. */
export const BotDuration = {
  Short: 'short',
  Medium: 'medium',
  Long: 'long',
} as const;
export type BotDuration = EnumValue<typeof BotDuration>;
