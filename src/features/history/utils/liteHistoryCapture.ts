// What is reported of the filters above past things, in both presentations.

import { Side } from '#/features/trade/core/Side';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryBonusStatus } from '../money/core/historyMoneyEnums';

/** The tab of the lite history that a filter belongs to. */
export const LiteHistoryTab = { Deals: 'deals', Transactions: 'transactions' } as const;
/**
 * The type shares its name with the object above, so one import serves both as values and as a
 * type.
 */
export type LiteHistoryTab = EnumValue<typeof LiteHistoryTab>;

/**
 * The reported names differ from the internal ones: deals are sent as activity. The Record type
 * makes a new tab without a text fail to compile.
 */
const TAB_TEXTS: Record<LiteHistoryTab, string> = {
  [LiteHistoryTab.Deals]: 'activity',
  [LiteHistoryTab.Transactions]: 'transactions',
};

/**
 * These values are sent as they stand in the event, so changing one changes what is reported,
 * while the keys can be renamed freely.
 */
export const LiteCaptureHistoryFilter = {
  BonusStatus: 'bonus_status',
  CognaraStatus: 'cognara_status',
  Currency: 'currency',
  Date: 'date',
  DepositStatus: 'deposit_status',
  EarnStatus: 'earn_status',
  LaunchpadStatus: 'launchpad_status',
  Market: 'market',
  MiningAccount: 'mining_account',
  MiningStatus: 'mining_status',
  OrderSide: 'order_side',
  PositionSide: 'position_side',
  TransferDirection: 'transfer_direction',
  WithdrawStatus: 'withdraw_status',
} as const;
export type LiteCaptureHistoryFilter = EnumValue<typeof LiteCaptureHistoryFilter>;

type LiteCaptureHistoryFilterChoice = {
  filter: LiteCaptureHistoryFilter;
  tab: LiteHistoryTab;
  /** Nothing when the filter was taken away. */
  value?: string | DateRange | null;
};

/**
 * Leaves out the time of day, so a range is reported in whole days.
 */
const day = (date: Date) => dateFormatWithMask(date, { mask: 'YYYY-MM-DD' });

/**
 * Sends one event for each choice. Callers turn statuses and sides into text first, with helpers
 * such as those below; only a date range is put into words here.
 */
export function liteCaptureHistoryFilterSelect(choice: LiteCaptureHistoryFilterChoice): void {
  const { filter, tab, value } = choice;
  // Outside the lite mode the tab is sent as null. A range becomes text such as 2026-01-05 -
  // 2026-01-09, and a filter taken away is sent as null. The check for a value comes before
  // typeof, because typeof null is also object.
  captureEvent('mobile_history_filter_select', {
    filter,
    tab: isLiteMode() ? TAB_TEXTS[tab] : null,
    value:
      value && typeof value === 'object'
        ? `${day(value.from)} - ${day(value.to)}`
        : (value ?? null),
  });
}

/** Sides of positions are told apart from those of orders. */
export function liteCaptureHistoryPositionSideValue(side: Side): string {
  // Anything other than Buy counts as short.
  return side === Side.Buy ? 'long' : 'short';
}

/**
 * Being a full Record, this needs an entry for every status, so a new status cannot go out without
 * a name.
 */
const BONUS_STATUS_VALUES: Record<HistoryBonusStatus, string> = {
  [HistoryBonusStatus.Active]: 'active',
  [HistoryBonusStatus.Inactive]: 'inactive',
  [HistoryBonusStatus.Pending]: 'pending',
  [HistoryBonusStatus.Failed]: 'failed',
};

export function liteCaptureHistoryBonusStatusValue(status: HistoryBonusStatus): string {
  return BONUS_STATUS_VALUES[status];
}
