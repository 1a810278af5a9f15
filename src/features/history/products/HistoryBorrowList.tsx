import type { HistoryListProps } from '../core/historyListProps';

export function HistoryBorrowList(_props: HistoryListProps) {
  return null;
}
