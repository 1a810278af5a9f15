import type { HistoryListProps } from '../core/historyListProps';

export function HistoryFundingList(_props: HistoryListProps) {
  return null;
}
