// What the lite history reports: rows that are pressed, filters that are opened and applied.
import type { CryptoCardTransactionRecord } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { LITE_CAPTURE_CATEGORY_TEXTS } from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory, LiteHistoryConvertSubTab } from '#/shared/appMode/liteHistoryTarget';
import type { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { type DateRange, dateRangeDays } from '#/shared/time/dateRange';
import { liteHistoryCardRowStatus } from './liteHistoryCard';
import {
  type LiteHistoryAutoBuyItem,
  type LiteHistoryConvertItem,
  liteHistoryAutoBuyRowStatus,
} from './liteHistoryConvert';
import {
  type LiteHistoryEarnItem,
  liteHistoryEarnIsReward,
  liteHistoryEarnMatchesDirection,
} from './liteHistoryEarn';
import {
  LiteHistoryEarnDirectionFilter as EarnDirection,
  LiteHistoryMoneyKind as Kind,
  type LiteHistoryDirection,
  type LiteHistoryEarnDirectionFilter,
  LiteHistoryEarnPlanKind,
  type LiteHistoryMoneyKind,
  type LiteHistoryRowStatus,
} from './liteHistoryEnums';
import { type LiteHistoryMoneyItem, liteHistoryMoneyRowStatus } from './liteHistoryMoney';

export const LiteCaptureHistoryFilterAction = { Close: 'close', Open: 'open' } as const;
export type LiteCaptureHistoryFilterAction = EnumValue<typeof LiteCaptureHistoryFilterAction>;

export const LiteCaptureHistoryFilterSource = { FilterPanel: 'filter_panel' } as const;
export type LiteCaptureHistoryFilterSource = EnumValue<typeof LiteCaptureHistoryFilterSource>;

/**
 * The names as the reports know them, kept apart from the app's own kinds: renaming a kind in the
 * app leaves the reported values as they were.
 */
const LiteCaptureHistoryTransactionType = {
  AffiliateRewards: 'affiliate_rewards',
  AutoBuy: 'auto_buy',
  BuyCrypto: 'buy_crypto',
  Card: 'card',
  Convert: 'convert',
  CryptoDeposit: 'crypto_deposit',
  CryptoWithdraw: 'crypto_withdraw',
  EarnMovedToPlan: 'earn_moved_to_plan',
  EarnReceivedFromPlan: 'earn_received_from_plan',
  EarnReward: 'earn_reward',
  FiatDeposit: 'fiat_deposit',
  FiatWithdraw: 'fiat_withdraw',
  MiningPoolRewards: 'mining_pool_rewards',
  Other: 'other',
  P2pDeposit: 'p2p_deposit',
  P2pWithdraw: 'p2p_withdraw',
  QuicksendIn: 'quicksend_in',
  QuicksendOut: 'quicksend_out',
  ReferralRewards: 'referral_rewards',
  TransferBot: 'transfer_bot',
  TransferCognara: 'transfer_cognara',
  TransferCollateral: 'transfer_collateral',
  TransferKxtBoost: 'transfer_kxt_boost',
  TransferSpot: 'transfer_spot',
} as const;
type LiteCaptureHistoryTransactionType = EnumValue<typeof LiteCaptureHistoryTransactionType>;

const Type = LiteCaptureHistoryTransactionType;

/**
 * Both ways of a transfer share one type: fromBot and toBot are each reported as transfer_bot. The
 * table is partial, so a new kind compiles without an entry. Codes, sub-account transfers and the
 * other kind have none and are reported as other.
 */
const MONEY_TYPES: Partial<Record<LiteHistoryMoneyKind, LiteCaptureHistoryTransactionType>> = {
  [Kind.AffiliateReward]: Type.AffiliateRewards,
  [Kind.BuyCrypto]: Type.BuyCrypto,
  [Kind.CryptoDeposit]: Type.CryptoDeposit,
  [Kind.CryptoWithdraw]: Type.CryptoWithdraw,
  [Kind.FiatDeposit]: Type.FiatDeposit,
  [Kind.FiatWithdraw]: Type.FiatWithdraw,
  [Kind.FromBot]: Type.TransferBot,
  [Kind.FromCognara]: Type.TransferCognara,
  [Kind.FromCollateral]: Type.TransferCollateral,
  [Kind.FromKxtBoost]: Type.TransferKxtBoost,
  [Kind.FromSpot]: Type.TransferSpot,
  [Kind.MiningPoolReward]: Type.MiningPoolRewards,
  [Kind.P2pDeposit]: Type.P2pDeposit,
  [Kind.P2pWithdraw]: Type.P2pWithdraw,
  [Kind.QuicksendIn]: Type.QuicksendIn,
  [Kind.QuicksendOut]: Type.QuicksendOut,
  [Kind.ReferralReward]: Type.ReferralRewards,
  [Kind.ToBot]: Type.TransferBot,
  [Kind.ToCognara]: Type.TransferCognara,
  [Kind.ToCollateral]: Type.TransferCollateral,
  [Kind.ToKxtBoost]: Type.TransferKxtBoost,
  [Kind.ToSpot]: Type.TransferSpot,
};

/**
 * A full record, unlike the table above: a new sub tab doesn't compile until it has a text.
 */
const CONVERT_TAB_TEXTS: Record<LiteHistoryConvertSubTab, string> = {
  [LiteHistoryConvertSubTab.AutoBuy]: 'auto_buy',
  [LiteHistoryConvertSubTab.Convert]: 'convert',
};

type Click = {
  category: LiteHistoryCategory;
  /**
   * Given for the two kinds of rows under Convert; reported as null elsewhere.
   */
  convertTab?: LiteHistoryConvertSubTab;
  /**
   * An empty one is reported as null.
   */
  currency: string;
  /**
   * Left out for a completed record, and then reported as 'successful'.
   */
  status?: LiteHistoryRowStatus;
  type: LiteCaptureHistoryTransactionType;
};

/**
 * The clicks on rows of all categories pass through here, so that they have the same fields, with
 * null for what doesn't apply.
 */
function transactionClick({ category, convertTab, currency, status, type }: Click): void {
  captureEvent('mobile_history_transaction_click', {
    subTab: convertTab ? CONVERT_TAB_TEXTS[convertTab] : null,
    tab: LITE_CAPTURE_CATEGORY_TEXTS[category],
    currency: currency || null,
    status: status ?? 'successful',
    type,
  });
}

/**
 * The status goes through the same reading as the row's mark: a completed record has none and so
 * counts as successful.
 */
export function liteCaptureHistoryMoneyClick({ kind, status, ticker }: LiteHistoryMoneyItem): void {
  transactionClick({
    category: LiteHistoryCategory.MoneyInOut,
    currency: ticker,
    status: liteHistoryMoneyRowStatus(status),
    type: MONEY_TYPES[kind] ?? Type.Other,
  });
}

/**
 * A kind belongs to one direction at most, so the order of the questions doesn't change the
 * answer. A bonus gives earn_reward, an early unlock fee gives earn_received_from_plan, and the
 * kind Other matches no direction and gives other.
 */
function earnType(item: LiteHistoryEarnItem): LiteCaptureHistoryTransactionType {
  if (liteHistoryEarnIsReward(item.kind)) return Type.EarnReward;
  if (liteHistoryEarnMatchesDirection(item, EarnDirection.MovedToPlan)) return Type.EarnMovedToPlan;
  const isReceived = liteHistoryEarnMatchesDirection(item, EarnDirection.ReceivedFromPlan);
  return isReceived ? Type.EarnReceivedFromPlan : Type.Other;
}

/**
 * No status is passed, so these clicks are reported as successful.
 */
export function liteCaptureHistoryEarnClick(item: LiteHistoryEarnItem): void {
  transactionClick({
    category: LiteHistoryCategory.Earn,
    currency: item.ticker,
    type: earnType(item),
  });
}

/**
 * Of the pair only the received currency is reported. There is no status here either.
 */
export function liteCaptureHistoryConvertClick({ receiveTicker }: LiteHistoryConvertItem): void {
  transactionClick({
    category: LiteHistoryCategory.Convert,
    convertTab: LiteHistoryConvertSubTab.Convert,
    currency: receiveTicker,
    type: Type.Convert,
  });
}

/**
 * Shares the tab with conversions; the sub tab and the type tell them apart. A status that the app
 * doesn't know is reported as unknown, not as successful.
 */
export function liteCaptureHistoryAutoBuyClick(item: LiteHistoryAutoBuyItem): void {
  transactionClick({
    category: LiteHistoryCategory.Convert,
    convertTab: LiteHistoryConvertSubTab.AutoBuy,
    currency: item.receiveCurrency,
    status: liteHistoryAutoBuyRowStatus(item.status),
    type: Type.AutoBuy,
  });
}

/**
 * The currency is that of the card's account. The status follows the row's mark, so a refunded
 * payment is reported as refunded.
 */
export function liteCaptureHistoryCardClick(transaction: CryptoCardTransactionRecord): void {
  transactionClick({
    category: LiteHistoryCategory.Card,
    currency: transaction.account.currency,
    status: liteHistoryCardRowStatus(transaction),
    type: Type.Card,
  });
}

/** The way to the pro history. */
export function liteCaptureHistoryProductClick({
  category,
}: {
  category: LiteHistoryCategory;
}): void {
  const tab = LITE_CAPTURE_CATEGORY_TEXTS[category];
  captureEvent('mobile_lite_history_product_click', { tab });
}

/**
 * All three parts are required, so nothing has to be filled in with null.
 */
export function liteCaptureHistoryFilterClick(press: {
  action: LiteCaptureHistoryFilterAction;
  category: LiteHistoryCategory;
  source: LiteCaptureHistoryFilterSource;
}): void {
  const { action, category, source } = press;
  const tab = LITE_CAPTURE_CATEGORY_TEXTS[category];
  captureEvent('mobile_history_filter_click', { action, source, tab });
}

/** What the filtered list has come to. */
export type LiteHistoryFilterResult = {
  /**
   * Already in the form that captureErrorMake gives; null stands for no error.
   */
  error: ReturnType<typeof captureErrorMake> | null;
  noResults: boolean;
};

/**
 * One shape for the filters of all the tabs; each submit below sets just the fields that its tab
 * has.
 */
type FilterSubmit = {
  tab: LiteHistoryCategory;
  period?: DateRange;
  asset?: string;
  category?: string;
  direction?: string;
  giveAsset?: string;
  plan?: string;
  receiveAsset?: string;
};

/**
 * Sends the same fields for each tab. Null is a filter that wasn't set or that the tab doesn't
 * have: a submit for the card with a category has null for the assets, the direction, the plan and
 * the period. Of a period only its length in days is reported, not its dates.
 */
function filterSubmit(
  { period, tab, ...filters }: FilterSubmit,
  { error, noResults }: LiteHistoryFilterResult,
): void {
  const { asset, category, direction, giveAsset, plan, receiveAsset } = filters;
  captureEvent('mobile_history_filter_submit', {
    asset: asset ?? null,
    category: category ?? null,
    direction: direction ?? null,
    error,
    giveAsset: giveAsset ?? null,
    noResults,
    periodDays: period ? dateRangeDays(period) : null,
    plan: plan ?? null,
    receiveAsset: receiveAsset ?? null,
    tab: LITE_CAPTURE_CATEGORY_TEXTS[tab],
  });
}

/**
 * A field left out doesn't narrow the list.
 */
export type LiteHistoryMoneyFilters = {
  ticker?: string;
  direction?: LiteHistoryDirection;
  period?: DateRange;
};

export function liteCaptureHistoryMoneyFilterSubmit(
  { direction, period, ticker }: LiteHistoryMoneyFilters,
  result: LiteHistoryFilterResult,
): void {
  const tab = LiteHistoryCategory.MoneyInOut;
  // The word 'all' says that the tab has a direction and none was chosen; null is left for tabs
  // without one.
  filterSubmit({ asset: ticker, direction: direction ?? 'all', period, tab }, result);
}

export type LiteHistoryEarnFilters = {
  ticker?: string;
  direction?: LiteHistoryEarnDirectionFilter;
  planKind?: LiteHistoryEarnPlanKind;
  period?: DateRange;
};

/**
 * Written out because the app's own values differ from the reported ones: movedToPlan against
 * moved_to_plan.
 */
const EARN_DIRECTION_TEXTS: Record<LiteHistoryEarnDirectionFilter, string> = {
  [EarnDirection.MovedToPlan]: 'moved_to_plan',
  [EarnDirection.ReceivedFromPlan]: 'received_from_plan',
  [EarnDirection.Reward]: 'reward',
};

/**
 * The flexible plan is reported as flex, so the app's value can't be sent as it is.
 */
const EARN_PLAN_TEXTS: Record<LiteHistoryEarnPlanKind, string> = {
  [LiteHistoryEarnPlanKind.Fixed]: 'fixed',
  [LiteHistoryEarnPlanKind.Flexible]: 'flex',
};

/**
 * With no filters set, the direction and the plan are 'all', while the asset and the period are
 * null.
 */
export function liteCaptureHistoryEarnFilterSubmit(
  { direction, period, planKind, ticker }: LiteHistoryEarnFilters,
  result: LiteHistoryFilterResult,
): void {
  filterSubmit(
    {
      asset: ticker,
      direction: direction ? EARN_DIRECTION_TEXTS[direction] : 'all',
      period,
      plan: planKind ? EARN_PLAN_TEXTS[planKind] : 'all',
      tab: LiteHistoryCategory.Earn,
    },
    result,
  );
}

/** The pair is narrowed among the loaded rows, the period on the exchange. */
export type LiteHistoryConvertFilters = {
  giveTicker?: string;
  receiveTicker?: string;
  period?: DateRange;
};

/**
 * A conversion has two currencies, so they go into giveAsset and receiveAsset, and asset stays
 * null.
 */
export function liteCaptureHistoryConvertFilterSubmit(
  { giveTicker, period, receiveTicker }: LiteHistoryConvertFilters,
  result: LiteHistoryFilterResult,
): void {
  const tab = LiteHistoryCategory.Convert;
  filterSubmit({ giveAsset: giveTicker, period, receiveAsset: receiveTicker, tab }, result);
}

export type LiteHistoryAutoBuyFilters = { ticker?: string; period?: DateRange };

/**
 * The only ticker here is that of what is bought, so it goes into receiveAsset, the same field as
 * for a conversion. The tab is Convert as well.
 */
export function liteCaptureHistoryAutoBuyFilterSubmit(
  { period, ticker }: LiteHistoryAutoBuyFilters,
  result: LiteHistoryFilterResult,
): void {
  filterSubmit({ period, receiveAsset: ticker, tab: LiteHistoryCategory.Convert }, result);
}

/**
 * The type is taken from the record's own field, so the filter follows whatever categories a
 * transaction can have.
 */
export type LiteHistoryCardFilters = { category?: CryptoCardTransactionRecord['categoryLabel'] };

/**
 * No category is reported as null, not as 'all'.
 */
export function liteCaptureHistoryCardFilterSubmit(
  { category }: LiteHistoryCardFilters,
  result: LiteHistoryFilterResult,
): void {
  filterSubmit({ category, tab: LiteHistoryCategory.Card }, result);
}
