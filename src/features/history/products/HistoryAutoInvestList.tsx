/*
 * Lists the purchases made by auto-invest plans, with a filter by currency and period and a report
 * to export. `HistoryFilteredList` holds the flow together: the chips send changes of the filters,
 * `searchOf` turns the filters into request fields, and each record found becomes a cell. Pressing
 * a cell opens the full record in a modal, built from the purchase already loaded, without another
 * request.
 */
import type { ReactNode } from 'react';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import type { Color } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRate } from '#/shared/localization/formatRate';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { HistoryPeriodAndCurrency } from '../money/historyMoneyFilters';
import {
  type HistoryAutoInvest,
  HistoryAutoInvestStatus,
  historyAutoInvestQuery,
} from './core/historyAutoInvest';
import { HistoryEarnCell } from './HistoryEarnCell';

type Filters = { currency?: string; date?: DateRange };

/**
 * Typed as a full `Record`, so a status added to `HistoryAutoInvestStatus` fails to compile until
 * it gets a colour here.
 */
const COLORS: Record<HistoryAutoInvestStatus, Color> = {
  [HistoryAutoInvestStatus.Cancelled]: 'accentOrange',
  [HistoryAutoInvestStatus.Completed]: 'buttonBuy',
  [HistoryAutoInvestStatus.Pending]: 'accentBlue',
};

/** A failed purchase moved nothing: it tells why in place of its amounts. */
function purchasePresent(purchase: HistoryAutoInvest, t: Translator): void {
  const { giveCurrency, reason, receiveCurrency, status } = purchase;
  // Just a completed purchase shows amounts. Any other status, a pending one too, makes the `paid`
  // and `bought` texts below false.
  const isCompleted = status === HistoryAutoInvestStatus.Completed;
  // The name picks the title's translation key: `row('paid', …)` is titled by
  // `autoInvest.history.row.paid`. A new row therefore needs a text under that prefix.
  const row = (name: string, text: ReactNode) => ({
    text,
    title: t(`autoInvest.history.row.${name}`),
  });
  // The price is formatted with the currency given, not the one bought. The reason's text gets
  // that same currency as `ticker`, and a purchase without a reason passes its empty value on as
  // the text.
  historyRecordPresent({
    id: purchase.id,
    rows: [
      row('status', t(`history.autoInvest.status.${status}`)),
      row(
        'paid',
        isCompleted && <OwnAmount>{formatMoney(purchase.giveAmount, giveCurrency)}</OwnAmount>,
      ),
      row(
        'bought',
        isCompleted && (
          <OwnAmount>{formatMoney(purchase.receiveAmount, receiveCurrency)}</OwnAmount>
        ),
      ),
      row('price', formatRate(purchase.rate, giveCurrency)),
      row('reason', reason && t(`autoInvest.history.failure.${reason}`, { ticker: giveCurrency })),
      { text: dateFormatSeconds(purchase.createdAt), title: t('history.type.date') },
      {
        text: t(`autoInvest.interval.modal.${purchase.interval}`),
        title: t('history.autoInvest.interval'),
      },
    ],
    supportType: SupportTransactionType.AutoInvestPlanTx,
    title: `${giveCurrency} → ${receiveCurrency}`,
  });
}

function Purchase({ purchase }: { purchase: HistoryAutoInvest }) {
  // The paid amount becomes part of a translated sentence, so it has to be masked before it is put
  // in.
  const { maybeHide } = useBalanceHidden();
  const { createdAt, giveAmount, giveCurrency, id, receiveAmount, receiveCurrency, status } =
    purchase;
  return (
    <HistoryEarnCell
      amount={formatMoney(receiveAmount, receiveCurrency)}
      date={dateFormatSeconds(createdAt)}
      onPress={() => purchasePresent(purchase, t)}
      status={t(`history.autoInvest.status.${status}`)}
      statusColor={COLORS[status]}
      testID={`HistoryAutoInvestCell/${id}`}
      text={t('history.autoInvest.paid', {
        amount: maybeHide(formatMoney(giveAmount, giveCurrency)),
      })}
    />
  );
}

function chips({ currency, date }: Filters, onChange: (change: Partial<Filters>) => void) {
  return (
    <HistoryPeriodAndCurrency
      currency={currency}
      date={date}
      onCurrencySelect={(value) => onChange({ currency: value })}
      onDateSelect={(value) => onChange({ date: value })}
    />
  );
}

/**
 * Shared by the list and the report, so that both cover the same period and currency.
 * `withAllStatuses` is what asks for the failed purchases as well.
 */
const searchOf = ({ currency, date }: Filters) => ({
  ...historyDateIntoFilters(date),
  ticker: currency,
  withAllStatuses: true,
});

/** The purchases of all auto-invest plans, the failed ones too. */
export function HistoryAutoInvestList(_: HistoryListProps) {
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{}}
      query={(filters: Filters) => historyAutoInvestQuery(searchOf(filters))}
      renderItem={(purchase) => <Purchase purchase={purchase} />}
      report={{
        // `withAllStatuses` must stay after the spread: the report sends 1 where the list sends
        // true, and the later field wins.
        request: (filters) => ({
          exportType: 'autoInvest',
          ...searchOf(filters),
          withAllStatuses: 1,
        }),
        title: t('export.title.autoInvest'),
      }}
    />
  );
}
