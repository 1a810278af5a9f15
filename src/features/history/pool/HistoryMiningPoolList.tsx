import type { HistoryListProps } from '../core/historyListProps';

export function HistoryMiningPoolList(_props: HistoryListProps) {
  return null;
}
