import type { HistoryListProps } from '../core/historyListProps';

export function HistoryFlexEarnList(_props: HistoryListProps) {
  return null;
}
