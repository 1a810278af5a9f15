import type { HistoryListProps } from '../core/historyListProps';

export function HistoryInvestmentList(_props: HistoryListProps) {
  return null;
}
