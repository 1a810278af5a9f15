/*
 * Shows the user's bonuses as a list that can be narrowed by date, status and the header's search.
 * The list component holds the chosen date and status and makes the query from them, and
 * `HistoryListFrame` gets that query together with the filter controls. Each row opens a modal
 * with the details of its bonus, built from the row's own data without another request.
 */
import { useState } from 'react';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import type { Color } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { HistoryMainCell } from '../components/HistoryMainCell';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { type HistoryBonus, historyBonusQuery } from './core/historyBonuses';
import { HistoryBonusStatus } from './core/historyMoneyEnums';
import { HistoryBonusListFilter } from './historyMoneyFilters';

/**
 * The record type demands a colour for every status, so a new one doesn't compile until it gets
 * its own.
 */
const COLORS: Record<HistoryBonusStatus, Color> = {
  [HistoryBonusStatus.Active]: 'accentGreen',
  [HistoryBonusStatus.Inactive]: 'textHint',
  [HistoryBonusStatus.Pending]: 'accentBlue',
  [HistoryBonusStatus.Failed]: 'accentRed',
};

function Bonus({ bonus }: { bonus: HistoryBonus }) {
  const { amount, createdAt, expiresAt, id, left, status, ticker } = bonus;
  // The status is part of the translation key, so each of its values needs a text under
  // `history.bonusStatus.item`.
  const statusText = t(`history.bonusStatus.item.${status}`);
  const createdText = dateFormatSeconds(createdAt);
  const expiresText = dateFormatSeconds(expiresAt);
  // The modal's rows are built on press, from the bonus as it was last rendered.
  const open = () =>
    historyRecordPresent({
      id,
      rows: [
        { text: statusText, title: t('filters.rows.status') },
        {
          text: <OwnAmount>{formatMoney(amount, ticker)}</OwnAmount>,
          title: t('history.bonus.amount'),
        },
        {
          text: <OwnAmount>{formatMoney(left, ticker)}</OwnAmount>,
          title: t('history.bonus.left'),
        },
        { text: createdText, title: t('history.createDate') },
        { text: expiresText, title: t('history.bonus.expiresAt') },
      ],
      supportType: SupportTransactionType.Bonus,
      title: t('history.bonus.title'),
    });
  // The place of the id shows until when the bonus lasts; the real id goes to the modal and the
  // `testID`.
  return (
    <HistoryMainCell
      amount={formatMoney(amount, ticker)}
      date={createdText}
      id={t('history.bonus.until', { date: expiresText })}
      onPress={open}
      status={statusText}
      statusColor={COLORS[status]}
      testID={`HistoryBonus/${id}`}
    />
  );
}

/** Gifts in the bonus coin. */
export function HistoryBonusList({ search }: HistoryListProps) {
  // Undefined means no narrowing. The choice lives in this component, so it is lost when the list
  // unmounts.
  const [date, setDate] = useState<DateRange>();
  const [status, setStatus] = useState<HistoryBonusStatus>();
  // Without a date the bounds are left out altogether, and an empty search becomes undefined, so
  // that it isn't taken for a value to look for.
  const filters = { ...historyDateIntoFilters(date), status, value: search || undefined };
  return (
    <HistoryListFrame
      filters={
        <HistoryBonusListFilter
          date={date}
          onDateSelect={setDate}
          onStatusChange={setStatus}
          status={status}
        />
      }
      query={historyBonusQuery(filters)}
      renderItem={(bonus) => <Bonus bonus={bonus} />}
    />
  );
}
