import type { HistoryListProps } from '../core/historyListProps';

export function HistoryOrdersList(_props: HistoryListProps) {
  return null;
}
