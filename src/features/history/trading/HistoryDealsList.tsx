import type { HistoryListProps } from '../core/historyListProps';

export function HistoryDealsList(_props: HistoryListProps) {
  return null;
}
