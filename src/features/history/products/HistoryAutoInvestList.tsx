import type { HistoryListProps } from '../core/historyListProps';

export function HistoryAutoInvestList(_props: HistoryListProps) {
  return null;
}
