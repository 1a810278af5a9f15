/*
 * Holds the limits, intervals and string values that the feature shares. Each `as const` object
 * here has a type of the same name derived from its values, so a new entry widens the type by
 * itself.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { DURATION_DAY, DURATION_MINUTE } from '#/shared/time/duration';

/** The capital for which the exchange computes estimates. */
export const COGNARA_CURVE_BASE = 10_000;
export const COGNARA_OVERVIEW_PATH = '/m/cognara';
export const COGNARA_PAGE_SIZE = 20;
export const COGNARA_REVIEW_MAX_LENGTH = 500;
export const COGNARA_POLL_INTERVAL = DURATION_MINUTE;
/**
 * Fifteen times as long as `COGNARA_POLL_INTERVAL`.
 */
export const COGNARA_WAITING_STATUS_POLL_INTERVAL = 15 * DURATION_MINUTE;
export const COGNARA_HISTORY_RANGE_MAX = 31 * DURATION_DAY;
/**
 * Longer than one range may be: five full ranges of 31 days cover 155 days, so going through all
 * 180 takes six.
 */
export const COGNARA_HISTORY_DEPTH = 180 * DURATION_DAY;

export const CognaraHistoryTab = {
  ActiveOrders: 'activeOrders',
  Orders: 'orders',
  Signals: 'signals',
} as const;
export type CognaraHistoryTab = EnumValue<typeof CognaraHistoryTab>;

/** Where a new chat was started. */
export const CognaraChatSource = {
  ActiveStrategies: 'active_strategies',
  MainFlow: 'main_flow',
  StoppedStrategy: 'stopped_strategy',
} as const;
export type CognaraChatSource = EnumValue<typeof CognaraChatSource>;

export const CognaraFace = {
  Default: 'default',
  Empty: 'empty',
  NoSignals: 'noSignals',
  Stopped: 'stopped',
  Warning: 'warning',
} as const;
export type CognaraFace = EnumValue<typeof CognaraFace>;

export const CognaraScreenError = { LoadFailed: 'loadFailed', Maintenance: 'maintenance' } as const;
export type CognaraScreenError = EnumValue<typeof CognaraScreenError>;
