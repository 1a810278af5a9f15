// Conversions, and the purchases of auto-invest plans.
import { AutoInvestInterval } from '#/features/autoInvest/core/autoInvestEnums';
import type { ConvertHistoryItem } from '#/features/convert/core/api/conversions';
import {
  type HistoryAutoInvest,
  HistoryAutoInvestStatus,
} from '#/features/history/products/core/historyAutoInvest';
import { historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { t } from '#/shared/localization/t';
import { LiteHistoryRowStatus } from './liteHistoryEnums';

export type LiteHistoryConvertItem = ConvertHistoryItem;

export type LiteHistoryAutoBuyItem = HistoryAutoInvest;

/**
 * The id is part of the key, so each purchase is cached apart. The search gets a way to build a
 * request for any paging, not a request for one record.
 */
export function liteHistoryAutoBuyQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(liteHistoryAutoBuyQuery, id),
    queryFn: (context) =>
      historyRecordFind<LiteHistoryAutoBuyItem>(
        (paging) => {
          const searchParams = { ...paging, withAllStatuses: 1 };
          return { method: 'GET', url: { path: '/v2/history/auto-invest', searchParams } };
        },
        id,
        context,
      ),
  });
}

/**
 * Keyed by plain strings, so that an interval the app doesn't know can be looked up and simply
 * isn't found.
 */
const FREQUENCIES = new Map<string, string>([
  [AutoInvestInterval.Minute, 'liteHistory.autoBuy.frequency.1m'],
  [AutoInvestInterval.Hour, 'liteHistory.autoBuy.frequency.1h'],
  [AutoInvestInterval.HourFour, 'liteHistory.autoBuy.frequency.4h'],
  [AutoInvestInterval.HourTwelve, 'liteHistory.autoBuy.frequency.12h'],
  [AutoInvestInterval.Day, 'autoInvest.interval.modal.1d'],
  [AutoInvestInterval.Week, 'autoInvest.interval.modal.1w'],
  [AutoInvestInterval.Month, 'autoInvest.interval.modal.1mo'],
]);

/**
 * Undefined when the interval has no key.
 */
function liteHistoryAutoBuyFrequencyText(interval: string): string | undefined {
  const key = FREQUENCIES.get(interval);
  return key && t(key);
}

/**
 * Null, undefined and an empty interval get the general title of the plans. For
 * AutoInvestInterval.Hour the text under 'liteHistory.autoBuy.frequency.1h' is put into the
 * subtitle.
 */
export function liteHistoryAutoBuySubtitle(interval: string | null | undefined): string {
  if (!interval) return t('autoInvest.plans.headerTitleLite');
  const frequency = liteHistoryAutoBuyFrequencyText(interval);
  return t('liteHistory.autoBuy.subtitle', { frequency });
}

/**
 * Undefined stands for a completed purchase, which has no mark. Whatever is neither cancelled,
 * pending nor completed becomes Unknown, so a new status isn't shown as done.
 */
export function liteHistoryAutoBuyRowStatus(
  status: HistoryAutoInvestStatus,
): LiteHistoryRowStatus | undefined {
  if (status === HistoryAutoInvestStatus.Cancelled) return LiteHistoryRowStatus.Cancelled;
  if (status === HistoryAutoInvestStatus.Pending) return LiteHistoryRowStatus.Pending;
  return status === HistoryAutoInvestStatus.Completed ? undefined : LiteHistoryRowStatus.Unknown;
}
