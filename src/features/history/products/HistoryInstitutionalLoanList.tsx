import type { HistoryListProps } from '../core/historyListProps';

export function HistoryInstitutionalLoanList(_props: HistoryListProps) {
  return null;
}
