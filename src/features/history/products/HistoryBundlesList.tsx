/*
 * Lists the purchases made by bundle plans, with a date filter, a report export and a modal with
 * the details of one purchase. The filtered list holds the chosen date and hands it to the chips,
 * the query and the report request alike. Each purchase is drawn as a two-line cell, and pressing
 * it passes the same record to the function that builds the modal's rows.
 */
import {
  type BundleTransaction,
  bundlesHistoryQuery,
} from '#/features/bundles/core/api/bundlePlans';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { BundleTransactionStatus } from '#/shared/api/core/enums/bundleEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import { HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import { HistoryEarnCell } from './HistoryEarnCell';

type HistoryBundlesListFilterProps = { date?: DateRange; onDateSelect: (date?: DateRange) => void };

/**
 * The field gets the wrapped callback and not `onDateSelect` itself, so each date selection passes
 * through `capture` under the Date tag.
 */
function HistoryBundlesListFilter({ date, onDateSelect }: HistoryBundlesListFilterProps) {
  const capture = useHistoryFilterCapture();
  return (
    <HistoryFilterDate
      date={date}
      onDateSelect={capture(LiteCaptureHistoryFilter.Date, onDateSelect)}
    />
  );
}

/**
 * Builds the modal from three fixed rows, for status, reason and date, followed by one row per
 * asset bought. A purchase of two assets therefore gives five rows. Without a reason the second
 * row is still handed over, but with an empty text. Each asset row tells the amount in the asset's
 * own currency and its cost in the quote currency, and is wrapped in `OwnAmount` because it
 * reveals the user's money.
 */
function purchasePresent(purchase: BundleTransaction, t: Translator): void {
  const { amount, assets, createdAt, id, quoteCurrency, reason, status } = purchase;
  historyRecordPresent({
    id,
    rows: [
      { text: t(`history.bundles.status.${status}`), title: t('autoInvest.history.row.status') },
      {
        text: reason && t(`autoInvest.history.failure.${reason}`, { ticker: quoteCurrency }),
        title: t('autoInvest.history.row.reason'),
      },
      { text: dateFormatSeconds(createdAt), title: t('history.type.date') },
      ...assets.map((asset) => ({
        text: (
          <OwnAmount>
            {t('history.bundles.bought', {
              amount: formatMoney(asset.amount, asset.currency),
              cost: formatMoney(asset.historicQuoteAmount, quoteCurrency, { prec: 2 }),
            })}
          </OwnAmount>
        ),
        title: asset.currency,
      })),
    ],
    supportType: SupportTransactionType.BundlesPlanTx,
    title: <OwnAmount>{formatMoney(amount, quoteCurrency)}</OwnAmount>,
  });
}

/**
 * The second line of the cell explains a failure if there is a reason; otherwise it names what was
 * bought, so assets in BTC and ETH read as "BTC · ETH".
 */
function Purchase({ purchase }: { purchase: BundleTransaction }) {
  const { amount, assets, createdAt, id, quoteCurrency, reason, status } = purchase;
  // Only Unsuccessful is coloured as a failure. All other statuses, including any added later, get
  // the `buttonBuy` colour.
  const isFailed = status === BundleTransactionStatus.Unsuccessful;
  return (
    <HistoryEarnCell
      amount={formatMoney(amount, quoteCurrency)}
      date={dateFormatSeconds(createdAt)}
      onPress={() => purchasePresent(purchase, t)}
      status={t(`history.bundles.status.${status}`)}
      statusColor={isFailed ? 'accentOrange' : 'buttonBuy'}
      testID={`HistoryBundlesCell/${id}`}
      text={
        reason
          ? t(`autoInvest.history.failure.${reason}`, { ticker: quoteCurrency })
          : assets.map(({ currency }) => currency).join(' · ')
      }
    />
  );
}

/** The baskets that all bundle plans have bought. */
export function HistoryBundlesList(_: HistoryListProps) {
  // The filters start as an empty object, so no date is set and the first query covers whatever
  // `historyDateIntoFilters` gives for undefined. The chips report a cleared date as undefined as
  // well, which leads back to that state.
  return (
    <HistoryFilteredList
      chips={({ date }: { date?: DateRange }, onChange) => (
        <HistoryBundlesListFilter
          date={date}
          onDateSelect={(chosen) => onChange({ date: chosen })}
        />
      )}
      filtersAtFirst={{}}
      query={({ date }) => bundlesHistoryQuery(historyDateIntoFilters(date))}
      renderItem={(purchase) => <Purchase purchase={purchase} />}
      report={{
        // Uses the same date conversion as the list query, so the exported report covers the
        // period that is on screen.
        request: ({ date }) => ({ exportType: 'bundles', ...historyDateIntoFilters(date) }),
        title: t('export.title.bundles'),
      }}
    />
  );
}
