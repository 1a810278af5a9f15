/*
 * Lists the credit lines, with a period as the only filter. The chosen range is held in the list
 * component and turned into parameters of the query, so a new period asks for other data. Each row
 * leads to the details screen by the id of its loan.
 */
import { useState } from 'react';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import {
  type HistoryInstitutionalLoan,
  HistoryInstitutionalLoanStatus,
  historyInstitutionalLoanListQuery,
} from './core/historyLoans';
import { HistoryEarnCell } from './HistoryEarnCell';

const { Active, Closed } = HistoryInstitutionalLoanStatus;

function Loan({ loan }: { loan: HistoryInstitutionalLoan }) {
  const navigation = useNavigation();
  // The date slot shows the opening in either state. Once there is a closing time, the text below
  // names it; until then it is the general wording for a credit line.
  const { amount, closedAt, createdAt, id, status, ticker } = loan;
  // Only two statuses have a colour of their own. The test where this is read also narrows the
  // type, so that the index is allowed; any other status, such as an unpaid one, turns orange.
  const colors = { [Active]: 'accentBlue', [Closed]: 'buttonBuy' } as const;
  return (
    <HistoryEarnCell
      amount={formatMoney(amount, ticker)}
      date={dateFormatSeconds(createdAt)}
      onPress={() => navigation.navigate('HistoryInstitutionalLoanDetails', { id })}
      status={t(`history.institutionalLoan.${status}.title`)}
      statusColor={status === Active || status === Closed ? colors[status] : 'accentOrange'}
      testID={`HistoryInstitutionalLoanCell/${id}`}
      text={
        closedAt
          ? t('history.institutionalLoan.closedAt', { date: dateFormatSeconds(closedAt) })
          : t('history.institutionalLoan.line')
      }
    />
  );
}

/** The credit lines of an institutional customer. */
export function HistoryInstitutionalLoanList(_: HistoryListProps) {
  // Undefined leaves the list without a period. The props are ignored, so a search text has no
  // effect on this list.
  const [date, setDate] = useState<DateRange>();
  // `capture` wraps the setter together with the name of the filter, so the date has to be set
  // through it and not by calling `setDate` directly.
  const capture = useHistoryFilterCapture();
  return (
    <HistoryListFrame
      filters={
        <HistoryFilterDate
          date={date}
          onDateSelect={capture(LiteCaptureHistoryFilter.Date, setDate)}
        />
      }
      query={historyInstitutionalLoanListQuery(historyDateIntoFilters(date))}
      renderItem={(loan) => <Loan loan={loan} />}
    />
  );
}
